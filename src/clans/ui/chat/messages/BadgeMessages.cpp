// A member has a new badge, or the clan has. A tap on it tells more.

#include "clans/modules/badges/ClanBadgesStorage.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/ui/chat/messages/TextMessage.h"
#include "scene/ComponentType.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

constexpr int kLevelOffset = -1;  // levels count from 1, their pictures and texts from 0

void ShowBadgeOf(const ClanChatFeedItem& item, const IBadgesStorage* badges,
                 GameCore::Views::CatalogSpriteView& image) {
  const auto& info = item.info;
  const auto icon =
      badges ? badges->BadgeDataContainer().GetMediumIcon(info.badgeId, info.badgeLevel, kLevelOffset)
             : nullptr;
  Engine::Detach(image.SetSprite(icon));
}

class PlayerGotBadgeMessage final : public TextMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::PlayerBadge; }

  void Describe(Engine::Fields& field) override {
    TextMessage::Describe(field);
    ENGINE_FIELDS(field, badgeImage, badgeAlertButton);
  }

 protected:
  void OnCreated() override {
    badgeAlertButton->Clicked.Add(*this, [this] {
      const auto* badges = FindPlayerBadges();
      if (badges && !InputBlocked()) badges->ShowBadge(FeedItem()->info.badgeId, FeedItem()->info.badgeLevel);
    });
  }
  void UpdateViews() override {
    TextMessage::UpdateViews();
    if (Item()) ShowBadgeOf(*FeedItem(), FindPlayerBadges(), *badgeImage);
  }

 private:
  Engine::Ref<GameCore::Views::CatalogSpriteView> badgeImage;
  Engine::Ref<Engine::Button> badgeAlertButton;
};

class ClanGotBadgeMessage final : public ClanChatMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::ClanBadge; }

  void Describe(Engine::Fields& field) override {
    ClanChatMessage::Describe(field);
    ENGINE_FIELDS(field, badgeImage, badgeDescriptionText, badgeAlertButton);
  }

 protected:
  void OnCreated() override {
    badgeAlertButton->Clicked.Add(*this, [this] {
      const auto* badges = FindClanBadges();
      if (badges && !InputBlocked()) badges->ShowBadge(FeedItem()->info.badgeId, FeedItem()->info.badgeLevel);
    });
  }
  void UpdateViews() override;

 private:
  Engine::Ref<GameCore::Views::CatalogSpriteView> badgeImage;
  Engine::Ref<Engine::Text> badgeDescriptionText;
  Engine::Ref<Engine::Button> badgeAlertButton;
};

const Engine::ComponentType<PlayerGotBadgeMessage> playerGotBadgeMessageType;
const Engine::ComponentType<ClanGotBadgeMessage> clanGotBadgeMessageType;

void ClanGotBadgeMessage::UpdateViews() {
  ClanChatMessage::UpdateViews();
  if (!Item()) return;
  const auto* badges = FindClanBadges();
  const auto& info = FeedItem()->info;
  ShowBadgeOf(*FeedItem(), badges, *badgeImage);
  badgeDescriptionText->SetText(
      badges ? badges->GetLocalizedDescription(info.badgeId, kLevelOffset, info.badgeLevel) : "");
}

}  // namespace
}  // namespace Quenvale::Clans
