#include "clans/ui/chat/emoji/EmojiText.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<EmojiText> emojiTextType;

}  // namespace

void EmojiText::SetText(const std::string& text) {
  Engine::TextStyle style = Text().Style();
  style.isRich = false;
  Text().SetStyle(style);
  Text().SetText(text);
}

Engine::Text& EmojiText::Text() const {
  return Object().Get<Engine::Text>();
}

}  // namespace Quenvale::Clans
