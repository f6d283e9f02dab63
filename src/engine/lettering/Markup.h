#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

// A text as it is shown: its characters without the tags, and what the tags said about them.
struct StyledText {
  // The character that stands in `characters` for a sprite or a quad.
  static constexpr char32_t kPlaceholder = 0xFFFC;

  // The style of all characters from `start` to the next run.
  struct Run {
    std::size_t start = 0;
    bool isBold = false;
    std::optional<Color> color;  // empty: the colour of the text itself
  };
  struct Inline {
    std::size_t position = 0;
    std::size_t length = 1;                  // how many characters it replaces
    std::optional<std::size_t> sprite = {};  // index in the style's sprites
    std::string_view emoji = {};             // or the name of an emoji
    Vector2 size = {};                       // of an empty place, in shares of the letter's size
  };

  std::u32string characters;
  std::vector<Run> runs;  // the first starts at 0
  std::vector<Inline> inlines;

  // Whether one picture stands for the characters on both sides of this place.
  bool IsWithinInline(std::size_t place) const;
};

// Reads the tags <color=#RRGGBB>, <color=#RRGGBBAA>, </color>, <b>, </b>, <sprite=N> and <quad width=W
// height=H>, an empty place in letter sizes. Tags need not be closed. Other tags are kept as text.
void ReadMarkup(std::string_view text, StyledText& result);
// Keeps tags as they are written, for texts of players.
void ReadPlain(std::string_view text, StyledText& result);

}  // namespace Engine
