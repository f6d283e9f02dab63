#include "lettering/FontFace.h"

#include <ft2build.h>
#include <hb.h>

#include <cmath>
#include <stdexcept>

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

namespace Engine {

namespace {

struct DropGlyph {
  void operator()(FT_Glyph glyph) const { FT_Done_Glyph(glyph); }
};
using OwnedGlyph = std::unique_ptr<FT_GlyphRec_, DropGlyph>;

FT_Face Open(FT_Library library, const std::string& file, std::string_view name) {
  FT_Face face = nullptr;
  const auto* bytes = reinterpret_cast<const FT_Byte*>(file.data());
  if (FT_New_Memory_Face(library, bytes, static_cast<FT_Long>(file.size()), 0, &face) != 0 ||
      face->units_per_EM == 0) {
    if (face) FT_Done_Face(face);
    throw std::runtime_error(std::string(name) + " is no font that can be scaled");
  }
  return face;
}

hb_font_t* OpenShaper(const std::string& file, int unitsPerSize) {
  hb_blob_t* blob = hb_blob_create(file.data(), static_cast<unsigned>(file.size()), HB_MEMORY_MODE_READONLY,
                                   nullptr, nullptr);
  hb_face_t* face = hb_face_create(blob, 0);
  hb_font_t* font = hb_font_create(face);
  hb_font_set_scale(font, unitsPerSize, unitsPerSize);
  hb_face_destroy(face);
  hb_blob_destroy(blob);
  return font;
}

// Replaces the glyph by a shape that is larger by `rim` on all sides.
void Grow(FT_Library library, OwnedGlyph& glyph, float rim) {
  FT_Stroker stroker = nullptr;
  if (FT_Stroker_New(library, &stroker) != 0) return;
  FT_Stroker_Set(stroker, std::lround(rim * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
  FT_Glyph grown = glyph.get();
  if (FT_Glyph_StrokeBorder(&grown, stroker, false, false) == 0) glyph.reset(grown);
  FT_Stroker_Done(stroker);
}

// Switches kerning off around the point in a number: close to a 7 with an outline, it could hardly be seen.
std::vector<hb_feature_t> PointsInNumbers(std::u32string_view text, std::size_t start, std::size_t count) {
  const auto isDigit = [](char32_t character) { return character >= U'0' && character <= U'9'; };
  std::vector<hb_feature_t> features;
  for (std::size_t i = start + 1; i + 1 < start + count; ++i) {
    if (text[i] != U'.' || !isDigit(text[i - 1]) || !isDigit(text[i + 1])) continue;
    const auto place = static_cast<unsigned>(i);
    features.push_back({HB_TAG('k', 'e', 'r', 'n'), 0, place - 1, place + 1});
  }
  return features;
}

}  // namespace

FontFace::FontFace(FT_LibraryRec_* library, std::string fileBytes, std::string_view name,
                   std::uint32_t number)
    : file(std::move(fileBytes)),
      number(number),
      library(library),
      face(Open(library, file, name), [](FT_Face opened) { FT_Done_Face(opened); }),
      shaper(OpenShaper(file, face->units_per_EM), hb_font_destroy),
      unit(1.0f / static_cast<float>(face->units_per_EM)),
      ascent(static_cast<float>(face->ascender) * unit),
      descent(static_cast<float>(-face->descender) * unit),
      distance(static_cast<float>(face->height) * unit),
      glyphArea{Vector2{static_cast<float>(face->bbox.xMin), static_cast<float>(face->bbox.yMin)} * unit,
                Vector2{static_cast<float>(face->bbox.xMax), static_cast<float>(face->bbox.yMax)} * unit} {}

FontFace::~FontFace() = default;

bool FontFace::Has(char32_t character) const {
  hb_codepoint_t found = 0;
  return hb_font_get_nominal_glyph(shaper.get(), character, &found);
}

void FontFace::Shape(hb_buffer_t* buffer, std::u32string_view text, std::size_t start, std::size_t count,
                     bool rightToLeft, std::vector<Glyph>& glyphs) const {
  hb_buffer_clear_contents(buffer);
  hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()),
                      static_cast<int>(text.size()), static_cast<unsigned>(start), static_cast<int>(count));
  hb_buffer_set_direction(buffer, rightToLeft ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  hb_buffer_set_language(buffer, HB_LANGUAGE_INVALID);
  hb_buffer_guess_segment_properties(buffer);
  const std::vector<hb_feature_t> points = PointsInNumbers(text, start, count);
  hb_shape(shaper.get(), buffer, points.data(), static_cast<unsigned>(points.size()));

  unsigned made = 0;
  const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &made);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &made);
  for (unsigned i = 0; i < made; ++i) {
    const Vector2 offset{static_cast<float>(places[i].x_offset), static_cast<float>(places[i].y_offset)};
    glyphs.push_back({this, infos[i].codepoint, infos[i].cluster,
                      static_cast<float>(places[i].x_advance) * unit, offset * unit});
  }
}

GlyphPicture FontFace::Paint(std::uint32_t glyph, float size, float outline) const {
  GlyphPicture picture;
  FT_Set_Char_Size(face.get(), 0, std::lround(size * 64), 72, 72);
  FT_Glyph loaded = nullptr;
  if (FT_Load_Glyph(face.get(), glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0 ||
      FT_Get_Glyph(face->glyph, &loaded) != 0) {
    return picture;
  }
  OwnedGlyph shape(loaded);
  if (outline > 0) Grow(library, shape, outline);

  FT_Glyph painted = shape.get();
  if (FT_Glyph_To_Bitmap(&painted, FT_RENDER_MODE_NORMAL, nullptr, false) != 0) return picture;
  const OwnedGlyph bitmapGlyph(painted);
  const auto* result = reinterpret_cast<FT_BitmapGlyph>(painted);
  const FT_Bitmap& bitmap = result->bitmap;
  picture.width = static_cast<int>(bitmap.width);
  picture.height = static_cast<int>(bitmap.rows);
  picture.left = result->left;
  picture.top = result->top;
  for (int row = 0; row < picture.height; ++row) {
    const std::uint8_t* line = bitmap.buffer + static_cast<std::ptrdiff_t>(row) * bitmap.pitch;
    picture.coverage.insert(picture.coverage.end(), line, line + picture.width);
  }
  return picture;
}

}  // namespace Engine
