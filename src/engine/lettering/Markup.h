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
  // Stands among the characters where something else than a letter is shown.
  static constexpr char32_t kPlaceholder = 0xFFFC;

  // Holds from its first character to the next run.
  struct Run {
    std::size_t start = 0;
    bool isBold = false;
    std::optional<Color> color;  // the text's own if there is none
  };
  struct Inline {
    std::size_t position = 0;
    std::size_t length = 1;                  // of the characters in whose place it stands
    std::optional<std::size_t> sprite = {};  // of those that belong to the text's style
    std::string_view emoji = {};             // or the name of one
    Vector2 size = {};  // without a picture: an empty place, in shares of the letter's size
  };

  std::u32string characters;
  std::vector<Run> runs;  // the first starts at 0
  std::vector<Inline> inlines;

  // Whether one picture stands for the characters on both sides of this place.
  bool IsWithinInline(std::size_t place) const;
};

// Knows <color=#RRGGBB>, <color=#RRGGBBAA>, </color>, <b>, </b>, <sprite=N> and <quad width=W height=H>. A
// tag need not be closed; what is no tag stays as it is written.
void ReadMarkup(std::string_view text, StyledText& result);
// Everything as it is written: for texts of players.
void ReadPlain(std::string_view text, StyledText& result);

}  // namespace Engine
