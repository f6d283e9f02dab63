#include "Vorbis.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

namespace Sounds {
namespace {

constexpr float kQuality = 0.5F;  // from -0.1 to 1; higher ones sound no better
constexpr int kSerialNumber = 1;  // fixed, so that the same samples give the same bytes

class Encoder {
 public:
  Encoder() {
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, kRate, kQuality) != 0) {
      throw std::runtime_error("the Vorbis encoder can't be set up");
    }
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&state, &info);
    vorbis_block_init(&state, &block);
    ogg_stream_init(&stream, kSerialNumber);
  }
  ~Encoder() {
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
  }
  Encoder(const Encoder&) = delete;
  Encoder& operator=(const Encoder&) = delete;

  void AddTag(const char* name, std::size_t number) {
    vorbis_comment_add_tag(&comment, name, std::to_string(number).c_str());
  }

  std::string Encode(const Samples& samples) {
    WriteHeader();
    constexpr std::size_t kPortion = 1024;
    for (std::size_t start = 0; start < samples.size(); start += kPortion) {
      const std::size_t count = std::min(kPortion, samples.size() - start);
      float** sides = vorbis_analysis_buffer(&state, static_cast<int>(count));
      for (std::size_t i = 0; i < count; ++i) {
        sides[0][i] = samples[start + i].left;
        sides[1][i] = samples[start + i].right;
      }
      Write(static_cast<int>(count));
    }
    Write(0);  // ends the stream
    return bytes;
  }

 private:
  void WriteHeader() {
    ogg_packet packets[3];
    vorbis_analysis_headerout(&state, &comment, &packets[0], &packets[1], &packets[2]);
    for (ogg_packet& packet : packets) ogg_stream_packetin(&stream, &packet);
    ogg_page page;
    while (ogg_stream_flush(&stream, &page) != 0) Append(page);  // the sound has to begin on a new page
  }

  void Write(int count) {
    vorbis_analysis_wrote(&state, count);
    while (vorbis_analysis_blockout(&state, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      ogg_packet packet;
      while (vorbis_bitrate_flushpacket(&state, &packet) != 0) ogg_stream_packetin(&stream, &packet);
    }
    ogg_page page;
    while (ogg_stream_pageout(&stream, &page) != 0) Append(page);
  }

  void Append(const ogg_page& page) {
    bytes.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
    bytes.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
  }

  vorbis_info info;
  vorbis_comment comment;
  vorbis_dsp_state state;
  vorbis_block block;
  ogg_stream_state stream;
  std::string bytes;
};

}  // namespace

// Vorbis distorts both ends of a file a little, which would click in a loop. So a loop's last moments are
// also put in front: at their middle, the music jumps back to the middle of this copy.
std::string EncodeVorbis(const Samples& samples, bool isLoop) {
  Encoder encoder;
  constexpr std::size_t kLead = kRate / 5;
  if (!isLoop || samples.size() < kLead) return encoder.Encode(samples);
  Samples extended(samples.end() - kLead, samples.end());
  extended.insert(extended.end(), samples.begin(), samples.end());
  encoder.AddTag("LOOPSTART", kLead / 2);
  encoder.AddTag("LOOPLENGTH", samples.size());
  return encoder.Encode(extended);
}

}  // namespace Sounds
