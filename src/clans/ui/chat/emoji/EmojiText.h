#pragma once

#include <string>

#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Shows what a player has written, in the Text on the same object. Tags appear as they are written, and emoji
// as pictures.
class EmojiText final : public Engine::Component {
 public:
  void SetText(const std::string& text);
  Engine::Text& Text() const;
};

}  // namespace Quenvale::Clans
