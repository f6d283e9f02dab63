#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

// The emoji that are shown as pictures in players' texts. Each is named by its code points, such as
// "1f336-fe0f", and is a sprite in the atlas "emoji", which is read when needed.
//
// Selectors and skin tones don't change the picture. Joined characters are shown as one picture if the list
// has it, otherwise each alone.
class EmojiSpritesConfig final : public SettingsObject {
 public:
  static constexpr std::string_view kSettings = "emoji";

  struct Match {
    std::size_t length = 0;  // in characters; 0 if there is no emoji
    std::string_view name;
  };
  // The longest emoji that begins at `start`, with all selectors, skin tones and joiners after it.
  Match FindAt(std::u32string_view text, std::size_t start) const;
  SpriteHandle GetSpriteByName(std::string_view name) const;  // null if there is no such emoji

  static bool IsSkinTone(char32_t character) { return character >= 0x1F3FB && character <= 0x1F3FF; }
  // False for the letters of most alphabets, so that few texts need the list.
  static bool MayBelongToEmoji(char32_t character) {
    return character >= 0x203C || character == U'©' || character == U'®';
  }

  void Describe(Fields& field) override;

 private:
  struct Emoji {
    std::u32string characters;  // without selectors and skin tones
    std::string name;
  };

  std::vector<std::string> names;
  std::unordered_map<char32_t, std::vector<Emoji>> emojiByFirst;  // the longest first
};

}  // namespace Engine
