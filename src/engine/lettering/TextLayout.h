#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <string_view>
#include <vector>

#include "lettering/ShapedText.h"
#include "lettering/TextStyle.h"

namespace Engine {

// Puts a text into a box: which letter stands where, and how large it is. Positions are measured from the
// lower left corner of the box.
//
//   layout.SetText("<b>Level</b> 12", style);
//   layout.Arrange({200, 40});
//   for (const auto& glyph : layout.Glyphs()) ...
class TextLayout {
 public:
  static constexpr float kUnlimited = std::numeric_limits<float>::infinity();

  struct PlacedGlyph {
    const FontFace* face;
    std::uint32_t number;
    std::uint32_t run;  // of the styled text, which knows the colour
    Vector2 position;   // of the pen, on the baseline
  };
  struct PlacedSprite {
    const Sprite* sprite;
    std::uint32_t run;
    Rectangle area;
  };

  void SetText(std::string_view text, const TextStyle& style);
  // What it would take up in a box of this width.
  Vector2 PreferredSize(float width = kUnlimited);
  void Arrange(Vector2 box);

  // What Arrange found.
  float Size() const { return size; }
  std::size_t LineCount() const { return lineCount; }
  const std::vector<PlacedGlyph>& Glyphs() const { return placedGlyphs; }
  const std::vector<PlacedSprite>& Sprites() const { return placedSprites; }
  // Holds all letters and pictures; an empty text has none.
  Rectangle Reach() const;
  // The place of each character, as the text is read and without tags; empty for those that were cut off.
  const std::vector<Rectangle>& CharacterAreas() const { return characterAreas; }

  const StyledText& Styled() const { return shaped.Styled(); }
  const TextStyle& Style() const { return style; }

 private:
  struct Line {
    std::size_t first;  // clusters
    std::size_t end;
    float width;  // without the blanks at its end
    bool isCut = false;
  };

  bool BreakLines(float width);
  float LinesWidth() const;
  float LinesHeight() const;
  float FindFittingSize(Vector2 box);
  bool Fits(Vector2 box, float atSize);
  void CutLines(Vector2 box);
  void CutLine(Line& line, float width);
  void PlaceLine(const Line& line, float left, float baseline);
  void OrderLine(const Line& line);
  void PlaceCluster(const ShapedText::Cluster& cluster, Vector2 pen);
  void PlaceCharacters(const ShapedText::Cluster& cluster, Vector2 pen);

  TextStyle style;
  ShapedText shaped;
  const FontFace* font = nullptr;  // whose lines count
  float size = 0;
  std::size_t lineCount = 0;
  std::vector<Line> lines;                   // as they were last measured
  std::vector<ShapedText::Cluster> ordered;  // of one line, from left to right
  std::vector<PlacedGlyph> placedGlyphs;
  std::vector<PlacedSprite> placedSprites;
  std::vector<Rectangle> characterAreas;
};

}  // namespace Engine
