#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

// The emoji that texts of players show as pictures, by their code points: "1f336-fe0f". Each is a sprite in
// the atlas "emoji", which is first read when there is something to show.
//
// Selectors and skin tones make no other picture of a character. Joiners do; if several characters make none
// together, each is shown alone.
class EmojiSpritesConfig final : public SettingsObject {
 public:
  static constexpr std::string_view kSettings = "emoji";

  struct Match {
    std::size_t length = 0;  // of the text that it stands for; 0: none
    std::string_view name;
  };
  // The longest that begins there, with all marks behind it.
  Match FindAt(std::u32string_view text, std::size_t start) const;
  SpriteHandle GetSpriteByName(std::string_view name) const;  // null for another name

  static bool IsSkinTone(char32_t character) { return character >= 0x1F3FB && character <= 0x1F3FF; }
  // False for most letters, so that texts without emoji need no list.
  static bool MayBelongToEmoji(char32_t character) {
    return character >= 0x203C || character == U'©' || character == U'®';
  }

  void Describe(Fields& field) override;

 private:
  struct Emoji {
    std::u32string characters;  // without their marks
    std::string name;
  };

  std::vector<std::string> names;
  std::unordered_map<char32_t, std::vector<Emoji>> emojiByFirst;  // the longest first
};

}  // namespace Engine
