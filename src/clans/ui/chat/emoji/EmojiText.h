#pragma once

#include <string>

#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// What a player has written, on the object of the text that shows it. Tags stay as they are written, and
// emoji are pictures.
class EmojiText final : public Engine::Component {
 public:
  void SetText(const std::string& text);
  Engine::Text& Text() const;
};

}  // namespace Quenvale::Clans
