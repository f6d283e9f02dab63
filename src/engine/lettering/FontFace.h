#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "scene/Geometry.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_buffer_t;
struct hb_font_t;

namespace Engine {

// The picture of one glyph: how much each pixel is covered, rows from the top.
struct GlyphPicture {
  int width = 0;
  int height = 0;
  int left = 0;  // from the pen to the left edge
  int top = 0;   // from the baseline up to the upper edge
  std::vector<std::uint8_t> coverage;
};

// One font file. Lengths are shares of the letter's size, so they hold for every size.
class FontFace {
 public:
  struct Glyph {
    const FontFace* face;
    std::uint32_t number;     // in the font file
    std::uint32_t character;  // index of the first character that the glyph shows
    float advance;
    Vector2 offset;
  };

  // Throws, with `name`, if `file` isn't the content of a font file. `number` tells faces apart in the glyph
  // atlas.
  FontFace(FT_LibraryRec_* library, std::string file, std::string_view name, std::uint32_t number);
  ~FontFace();
  FontFace(const FontFace&) = delete;
  FontFace& operator=(const FontFace&) = delete;

  std::uint32_t Number() const { return number; }
  float Ascent() const { return ascent; }
  float Descent() const { return descent; }        // below the baseline, positive
  float LineDistance() const { return distance; }  // from baseline to baseline
  // Every glyph of the font fits into this rectangle around the pen.
  const Rectangle& GlyphArea() const { return glyphArea; }
  bool Has(char32_t character) const;

  // Appends the glyphs of `count` characters of one script and direction, from left to right. The text around
  // them decides how the letters at both ends are joined.
  void Shape(hb_buffer_t* buffer, std::u32string_view text, std::size_t start, std::size_t count,
             bool rightToLeft, std::vector<Glyph>& glyphs) const;

  // Sizes are in pixels. The glyph is larger by `outline` on all sides.
  GlyphPicture Paint(std::uint32_t glyph, float size, float outline) const;

 private:
  std::string file;  // the libraries go on reading these bytes
  std::uint32_t number;
  FT_LibraryRec_* library;
  std::unique_ptr<FT_FaceRec_, void (*)(FT_FaceRec_*)> face;
  std::unique_ptr<hb_font_t, void (*)(hb_font_t*)> shaper;
  float unit;  // of the font file, as a share of the letter's size
  float ascent;
  float descent;
  float distance;
  Rectangle glyphArea;
};

}  // namespace Engine
