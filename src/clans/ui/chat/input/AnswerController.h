#pragma once

#include <string>

#include "clans/ui/chat/emoji/EmojiText.h"

namespace Quenvale::Clans {

// Above the input field: the message that is being answered.
class AnswerController final : public Engine::Component {
 public:
  void SetData(const std::string& playerName, const std::string& playerMessage) {
    messageText->SetText(playerName + ": " + playerMessage);
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, messageText); }

 private:
  Engine::Ref<EmojiText> messageText;
};

}  // namespace Quenvale::Clans
