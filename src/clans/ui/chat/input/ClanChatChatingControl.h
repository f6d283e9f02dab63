#pragma once

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/ui/chat/input/ChatingControl.h"
#include "clans/ui/stickers/StickerPanelController.h"

namespace Quenvale::Clans {

// The input bar of the clan's chat. At rest it shows what he has begun to write.
class ClanChatChatingControl final : public ChatingControl<ClanChatFeedItemType> {
 public:
  void Describe(Engine::Fields& field) override {
    ChatingControl::Describe(field);
    ENGINE_FIELDS(field, placeholderText, messageText, openStickerPanelButton, stickerPanelController);
  }

 protected:
  void OnCreated() override;
  void OnWriteMessageRequest() override;
  void Rest() override;

 private:
  void OnMessageInputFieldValueChanged(const std::string& text);

  Engine::Ref<Engine::SceneObject> placeholderText;
  Engine::Ref<EmojiText> messageText;
  Engine::Ref<Engine::Button> openStickerPanelButton;
  Engine::Ref<StickerPanelController> stickerPanelController;
  std::string currentText;
};

}  // namespace Quenvale::Clans
