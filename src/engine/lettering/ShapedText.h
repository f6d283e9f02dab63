#pragma once

#include <cstddef>
#include <cstdint>
#include <string_view>
#include <vector>

#include "lettering/FontFace.h"
#include "lettering/Markup.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

class Fonts;
class InlineSprites;

// The glyphs of a text and their widths, before the text is broken into lines. Lengths are shares of the
// letter's size.
class ShapedText {
 public:
  // A part that is never divided: a character with its marks, several characters that share a glyph, or a
  // picture.
  struct Cluster {
    std::uint32_t firstCharacter = 0;
    std::uint32_t characterCount = 1;
    std::uint32_t firstGlyph = 0;
    std::uint32_t glyphCount = 0;
    std::int32_t inlinePlace = -1;  // index in inlinePictures; -1 for text
    float width = 0;
    std::uint8_t level = 0;  // odd: runs from right to left
    std::uint8_t paragraphLevel = 0;
    bool isBlank = false;
    bool mayEndLine = false;  // the next cluster may begin a new line
    bool endsParagraph = false;
  };

  struct InlinePicture {
    SpriteHandle sprite;  // null for an empty place
    Vector2 size;
  };

  void Shape(const Fonts& fonts, std::string_view text, bool isRich, bool isBold,
             const InlineSprites* sprites);
  // The "…" at the end of a text that is cut off. It belongs to no character of the text.
  const Cluster& ShapeEllipsis(const Fonts& fonts, bool isBold);

  const StyledText& Styled() const { return styled; }
  const std::vector<Cluster>& Clusters() const { return clusters; }
  const std::vector<FontFace::Glyph>& Glyphs() const { return glyphs; }
  const std::vector<InlinePicture>& InlinePictures() const { return inlinePictures; }
  bool HasRightToLeft() const { return hasRightToLeft; }

 private:
  struct Stretch;

  void FindLevels();
  void FindEmoji(const Fonts& fonts);
  void MeasureInlines(const Fonts& fonts, const InlineSprites* sprites);
  void ShapeStretches(const Fonts& fonts, bool isBold);
  void ShapeStretch(const Fonts& fonts, const Stretch& stretch);
  void AddClusters(const Stretch& stretch, std::size_t firstGlyph);
  void AddSpecial(std::size_t position, std::int32_t inlinePlace);
  Cluster& AddCluster(std::size_t firstCharacter, std::size_t characterCount);

  StyledText styled;
  std::vector<Cluster> clusters;
  std::vector<FontFace::Glyph> glyphs;
  std::vector<InlinePicture> inlinePictures;
  std::vector<std::uint8_t> levels;           // of each character, valid only if hasRightToLeft
  std::vector<std::uint8_t> paragraphLevels;  // of each character's paragraph
  bool hasRightToLeft = false;
  Cluster ellipsis;
  bool hasEllipsis = false;
};

}  // namespace Engine
