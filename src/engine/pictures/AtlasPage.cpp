#include "pictures/AtlasPage.h"

#include <zstd.h>

#include <array>
#include <cstdint>
#include <cstring>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "data/Files.h"

namespace Engine {
namespace {

struct Start {
  std::array<char, 8> mark;
  std::uint32_t width, height, colors;
};

Start ReadStart(std::string_view bytes, const std::filesystem::path& file) {
  if (bytes.size() < sizeof(Start) || !bytes.starts_with(std::string_view("PIXELS\0\0", 8)))
    throw std::runtime_error(file.string() + ": is no page of an atlas");
  Start start;
  std::memcpy(&start, bytes.data(), sizeof start);
  CheckPictureSize(start.width, start.height, file);
  return start;
}

// Unpacks only what is asked for: the pixels of a large page are never in memory twice.
class Unpacker {
 public:
  explicit Unpacker(std::string_view packed) : packed{packed.data(), packed.size(), 0} {}

  void Read(void* to, std::size_t size) {
    ZSTD_outBuffer part{to, size, 0};
    while (part.pos < size) {
      const std::size_t before = part.pos + packed.pos;
      const std::size_t result = ZSTD_decompressStream(stream.get(), &part, &packed);
      if (ZSTD_isError(result) || part.pos + packed.pos == before) throw std::runtime_error("is damaged");
    }
  }

 private:
  ZSTD_inBuffer packed;
  std::unique_ptr<ZSTD_DStream, decltype(&ZSTD_freeDStream)> stream{ZSTD_createDStream(), ZSTD_freeDStream};
};

void ReadColors(Unpacker& from, std::uint32_t count, SDL_Surface& to) {
  std::vector<std::uint32_t> colors(0x10000);  // one for every 16-bit number, in case the page is damaged
  if (count > colors.size()) throw std::runtime_error("has too many colours");
  from.Read(colors.data(), count * sizeof colors[0]);
  std::vector<std::uint16_t> row(to.w);
  for (int y = 0; y < to.h; ++y) {
    from.Read(row.data(), row.size() * sizeof row[0]);
    auto* pixel = reinterpret_cast<std::uint32_t*>(static_cast<std::uint8_t*>(to.pixels) + y * to.pitch);
    for (const std::uint16_t number : row) *pixel++ = colors[number];
  }
}

}  // namespace

Surface ReadAtlasPage(const std::filesystem::path& file) {
  const std::string bytes = ReadFile(file);
  const Start start = ReadStart(bytes, file);
  Surface surface = MakeSurface(static_cast<int>(start.width), static_cast<int>(start.height));
  Unpacker from(std::string_view(bytes).substr(sizeof start));
  try {
    if (start.colors > 0) {
      ReadColors(from, start.colors, *surface);
    } else {
      from.Read(surface->pixels, static_cast<std::size_t>(surface->pitch) * surface->h);
    }
  } catch (const std::exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
  }
  return surface;
}

Vector2 ReadAtlasPageSize(const std::filesystem::path& file) {
  std::array<char, sizeof(Start)> bytes{};
  std::ifstream stream(file, std::ios::binary);
  if (!stream) throw std::runtime_error(file.string() + ": there is no such file");
  stream.read(bytes.data(), bytes.size());
  const Start start = ReadStart({bytes.data(), bytes.size()}, file);
  return {static_cast<float>(start.width), static_cast<float>(start.height)};
}

}  // namespace Engine
