#include "Emoji.h"

#include <fmt/format.h>
#include <ft2build.h>
#include <hb-ft.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <memory>
#include <nlohmann/json.hpp>
#include <sstream>
#include <stdexcept>

#include FT_FREETYPE_H

namespace Workshop {
namespace {

namespace fs = std::filesystem;

template <auto kGiveBack>
struct GiveBack {
  void operator()(auto* thing) const { kGiveBack(thing); }
};

std::vector<std::string> ReadNames(const fs::path& list) {
  std::ifstream stream(list);
  return nlohmann::json::parse(stream).at("EmojiSpritesConfig").at("names");
}

std::vector<std::uint32_t> CodePoints(const std::string& name) {
  std::vector<std::uint32_t> points;
  std::istringstream text(name);
  for (std::string point; std::getline(text, point, '-');) points.push_back(std::stoul(point, nullptr, 16));
  return points;
}

// Each pixel of the smaller picture is the mean of those that it covers, whole or in part.
class Shrinking {
 public:
  Shrinking(const FT_Bitmap& from, int width, int height)
      : from(from), stepX(double(from.width) / width), stepY(double(from.rows) / height) {}

  Pixel At(int x, int y) const {
    double blue = 0, green = 0, red = 0, alpha = 0;
    for (unsigned row = unsigned(y * stepY); row < std::min(double(from.rows), (y + 1) * stepY); ++row) {
      for (unsigned column = unsigned(x * stepX); column < std::min(double(from.width), (x + 1) * stepX);
           ++column) {
        const double share = Overlap(column, x * stepX, stepX) * Overlap(row, y * stepY, stepY);
        const unsigned char* pixel = from.buffer + int(row) * from.pitch + column * 4;
        blue += share * pixel[0];
        green += share * pixel[1];
        red += share * pixel[2];
        alpha += share * pixel[3];
      }
    }
    if (alpha <= 0) return {};
    // The font's colours are multiplied by the alpha.
    const auto straight = [&](double sum) { return std::uint8_t(std::min(255.0, sum / alpha * 255 + 0.5)); };
    return {straight(red), straight(green), straight(blue), std::uint8_t(alpha / (stepX * stepY) + 0.5)};
  }

 private:
  static double Overlap(unsigned pixel, double start, double length) {
    return std::min(pixel + 1.0, start + length) - std::max(double(pixel), start);
  }

  const FT_Bitmap& from;
  double stepX;
  double stepY;
};

class EmojiFont {
 public:
  explicit EmojiFont(const fs::path& file) : file(file) {
    FT_Library opened = nullptr;
    if (FT_Init_FreeType(&opened) != 0) throw std::runtime_error("FreeType does not start");
    library.reset(opened);
    FT_Face read = nullptr;
    if (FT_New_Face(opened, file.c_str(), 0, &read) != 0 || FT_Select_Size(read, 0) != 0) {
      throw std::runtime_error(fmt::format("{}: is no font with pictures", file.string()));
    }
    face.reset(read);
    shaper.reset(hb_ft_font_create(read, nullptr));
    buffer.reset(hb_buffer_create());
  }

  Picture Draw(const std::string& name, int width, int height) const {
    if (FT_Load_Glyph(face.get(), FindGlyph(name), FT_LOAD_COLOR) != 0 ||
        face->glyph->bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) {
      throw std::runtime_error(fmt::format("{}: has no picture of {}", file.string(), name));
    }
    const Shrinking shrinking(face->glyph->bitmap, width, height);
    Picture picture(width, height);
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) picture.At(x, y) = shrinking.At(x, y);
    }
    return picture;
  }

 private:
  // All characters of an emoji together make one glyph.
  unsigned FindGlyph(const std::string& name) const {
    const std::vector<std::uint32_t> points = CodePoints(name);
    hb_buffer_clear_contents(buffer.get());
    hb_buffer_add_codepoints(buffer.get(), points.data(), int(points.size()), 0, int(points.size()));
    hb_buffer_guess_segment_properties(buffer.get());
    hb_shape(shaper.get(), buffer.get(), nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer.get(), &count);
    if (count != 1 || glyphs->codepoint == 0) {
      throw std::runtime_error(fmt::format("{}: does not know {}", file.string(), name));
    }
    return glyphs->codepoint;
  }

  fs::path file;
  std::unique_ptr<FT_LibraryRec_, GiveBack<FT_Done_FreeType>> library;
  std::unique_ptr<FT_FaceRec_, GiveBack<FT_Done_Face>> face;
  std::unique_ptr<hb_font_t, GiveBack<hb_font_destroy>> shaper;
  std::unique_ptr<hb_buffer_t, GiveBack<hb_buffer_destroy>> buffer;
};

}  // namespace

std::vector<Sprite> DrawEmoji(const fs::path& list, const fs::path& fontFile, const std::string& atlas,
                              int width, int height) {
  const EmojiFont font(fontFile);
  std::vector<Sprite> sprites;
  for (const std::string& name : ReadNames(list)) {
    sprites.push_back({.address = atlas + "/" + name, .picture = font.Draw(name, width, height)});
  }
  return sprites;
}

}  // namespace Workshop
