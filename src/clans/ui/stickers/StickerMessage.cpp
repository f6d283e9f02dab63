#include "clans/modules/stickers/StickersStorage.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

class StickerMessage final : public MessageWithHeader {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::StickerMessage; }

  void Describe(Engine::Fields& field) override {
    MessageWithHeader::Describe(field);
    field("nicknameText", author.name);
    field("iconView", author.icon);
    field("badgeView", author.badge);
    ENGINE_FIELDS(field, stickerImage);
  }

 protected:
  void UpdateViews() override {
    MessageWithHeader::UpdateViews();
    if (!Item()) return;
    const auto* stickers = FindStickers();
    const StickerData* sticker = stickers ? stickers->GetStickerData(FeedItem()->info.stickerId) : nullptr;
    stickerImage->SetSprite(sticker ? sticker->Picture : nullptr);
    stickerImage->SetEnabled(stickerImage->GetSprite() != nullptr);
    ShowPlayer(Item()->playerId, author, [this] { UpdateRole(); });
  }

 private:
  MessagePlayerViews author;
  Engine::Ref<Engine::Image> stickerImage;
};

const Engine::ComponentType<StickerMessage> stickerMessageType;

}  // namespace
}  // namespace Quenvale::Clans
