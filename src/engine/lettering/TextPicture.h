#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "lettering/GlyphAtlas.h"
#include "lettering/TextLayout.h"
#include "pictures/Painter.h"

namespace Engine {

// How the letters of a text are painted. TextStyle says where they stand.
struct TextLook {
  Color color;
  float outlineWidth = 0;
  Color outlineColor{0, 0, 0, 1};
  Vector2 shadowOffset;  // 0, 0: no shadow
  Color shadowColor{0, 0, 0, 0.5f};

  void Describe(Fields& field) {
    ENGINE_FIELDS(field, outlineWidth, outlineColor, shadowOffset, shadowColor);
  }
  bool operator==(const TextLook&) const = default;
};

// Draws a text that was laid out. The vertices are kept until something changes.
class TextPicture {
 public:
  void LayoutChanged() { generation = 0; }
  // `corner` is the lower left corner of the layout's box, as a local point.
  void Draw(Painter& painter, const TextLayout& layout, const TextLook& look, Vector2 corner);

 private:
  // Consecutive letters or pictures with the same texture; four vertices each.
  struct Batch {
    const Texture* texture;
    std::size_t firstVertex;
  };

  float ChooseScale(float drawnScale, float size);
  void Make(const TextLayout& layout);
  void AddLetters(const TextLayout& layout, Vector2 offset, float outline, const Color* color);
  void AddSprites(const TextLayout& layout);
  void AddQuad(const Texture& texture, const Rectangle& source, const Rectangle& target, Color color);

  TextLook look;
  float scale = 0;      // pixels per unit when the letters were painted
  float lastScale = 0;  // pixels per unit when the text was last drawn
  std::uint32_t generation = 0;
  std::vector<Batch> batches;
  std::vector<Vertex> vertices;  // in pixels
  std::vector<int> indices;      // the same for every batch
};

}  // namespace Engine
