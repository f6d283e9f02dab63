#include "lettering/TextPicture.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "application/Application.h"
#include "pictures/Sprite.h"

namespace Engine {

namespace {

constexpr float kLargestLetter = 400;  // in pixels; larger ones are stretched

Color ColorOf(const StyledText::Run& run, Color color) {
  return run.color ? run.color->WithAlpha(run.color->a * color.a) : color;
}

Vector2 Round(Vector2 point) {
  return {std::round(point.x), std::round(point.y)};
}

}  // namespace

void TextPicture::Draw(Painter& painter, const TextLayout& layout, const TextLook& newLook, Vector2 corner) {
  const Painter::State before = painter.GetState();
  const float drawnScale = before.placement.up.Length();
  if (layout.Size() * drawnScale < 1 || newLook.color.a <= 0) return;

  const float newScale = ChooseScale(drawnScale, layout.Size());
  const bool isCurrent = generation == The<GlyphAtlas>().Generation() && newScale == scale && newLook == look;
  if (!isCurrent) {
    scale = newScale;
    look = newLook;
    Make(layout);
  }

  Painter::State state = before;
  state.placement = before.placement * Placement{{1 / scale, 0}, {0, 1 / scale}, corner};
  const bool isExact = state.placement.IsUpright() && std::abs(state.placement.right.x - 1) < 0.001f &&
                       std::abs(state.placement.up.y - 1) < 0.001f;
  // Letters in their painted size are moved to whole pixels, so that they aren't blurred.
  if (isExact) state.placement = {{1, 0}, {0, 1}, Round(state.placement.origin)};
  painter.SetState(state);
  for (std::size_t i = 0; i < batches.size(); ++i) {
    const std::size_t first = batches[i].firstVertex;
    const std::size_t end = i + 1 < batches.size() ? batches[i + 1].firstVertex : vertices.size();
    painter.Draw(batches[i].texture, std::span(vertices).subspan(first, end - first),
                 std::span(indices).first((end - first) / 4 * 6));
  }
  painter.SetState(before);
}

// A text that keeps its size gets letters of exactly this size. One that grows or shrinks takes the next
// larger of a few sizes: otherwise each frame would add new letters to the atlas.
float TextPicture::ChooseScale(float drawnScale, float size) {
  const bool isAtRest = lastScale == 0 || std::abs(drawnScale - lastScale) <= 0.0001f * drawnScale;
  lastScale = drawnScale;
  const float wanted = isAtRest ? drawnScale : std::exp2(std::ceil(std::log2(drawnScale) * 2) / 2);
  // A rounding error is no reason for new letters.
  const float chosen = std::abs(wanted - scale) <= 0.0001f * wanted ? scale : wanted;
  return std::min(chosen, kLargestLetter / size);
}

void TextPicture::Make(const TextLayout& layout) {
  generation = The<GlyphAtlas>().BeginText();
  batches.clear();
  vertices.clear();
  const float outline = look.outlineWidth * scale;
  if (look.shadowOffset != Vector2{}) AddLetters(layout, look.shadowOffset, outline, &look.shadowColor);
  if (outline > 0) AddLetters(layout, {}, outline, &look.outlineColor);
  AddLetters(layout, {}, 0, nullptr);
  AddSprites(layout);

  for (int corner = static_cast<int>(indices.size()) / 6 * 4; corner < static_cast<int>(vertices.size());
       corner += 4) {
    for (const int step : {0, 1, 2, 0, 2, 3}) indices.push_back(corner + step);
  }
}

// `color` is for all letters; null if each has its own.
void TextPicture::AddLetters(const TextLayout& layout, Vector2 offset, float outline, const Color* color) {
  GlyphAtlas& atlas = The<GlyphAtlas>();
  const auto& runs = layout.Styled().runs;
  for (const auto& glyph : layout.Glyphs()) {
    const GlyphAtlas::Entry& entry = atlas.Get(*glyph.face, glyph.number, layout.Size() * scale, outline);
    if (!entry.texture) continue;
    const Color own = ColorOf(runs[glyph.run], look.color);
    const Vector2 corner = Round((glyph.position + offset) * scale) + entry.corner;
    AddQuad(*entry.texture, entry.source, Rectangle::At(corner, entry.source.Size()),
            color ? color->WithAlpha(color->a * own.a) : own);
  }
}

void TextPicture::AddSprites(const TextLayout& layout) {
  for (const auto& placed : layout.Sprites()) {
    if (!placed.sprite->texture) continue;
    const Color own = ColorOf(layout.Styled().runs[placed.run], look.color);
    AddQuad(*placed.sprite->texture, placed.sprite->source,
            {placed.area.min * scale, placed.area.max * scale}, Color::White().WithAlpha(own.a));
  }
}

void TextPicture::AddQuad(const Texture& texture, const Rectangle& source, const Rectangle& target,
                          Color color) {
  if (batches.empty() || batches.back().texture != &texture) batches.push_back({&texture, vertices.size()});
  vertices.push_back({target.min, {source.min.x, source.max.y}, color});
  vertices.push_back({{target.max.x, target.min.y}, source.max, color});
  vertices.push_back({target.max, {source.max.x, source.min.y}, color});
  vertices.push_back({{target.min.x, target.max.y}, source.min, color});
}

}  // namespace Engine
