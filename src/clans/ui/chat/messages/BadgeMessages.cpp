// New badges of members and of the clan. A tap tells more.

#include "clans/modules/badges/ClanBadgesStorage.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/ui/chat/messages/TextMessage.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

constexpr int kLevelOffset = -1;  // levels count from 1, their pictures and texts from 0

// Returns false for a badge or level that this game doesn't know: clan mates may have a newer version.
bool ShowBadgeOf(const ClanChatFeedInfo& info, const IBadgesStorage& badges,
                 GameCore::Views::CatalogSpriteView& image) {
  const auto icon = badges.BadgeDataContainer().GetMediumIcon(info.badgeId, info.badgeLevel, kLevelOffset);
  image.Object().SetActive(icon != nullptr);
  Engine::Detach(image.SetSprite(icon));
  return icon != nullptr;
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
      const auto& info = FeedItem()->info;
      if (!InputBlocked()) FindPlayerBadges()->ShowBadge(info.badgeId, info.badgeLevel);
    });
  }
  void UpdateViews() override {
    TextMessage::UpdateViews();
    if (Item()) ShowBadgeOf(FeedItem()->info, *FindPlayerBadges(), *badgeImage);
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
      const auto& info = FeedItem()->info;
      if (!InputBlocked()) FindClanBadges()->ShowBadge(info.badgeId, info.badgeLevel);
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
  const IBadgesStorage& badges = *FindClanBadges();
  const auto& info = FeedItem()->info;
  badgeDescriptionText->Object().SetActive(ShowBadgeOf(info, badges, *badgeImage));
  badgeDescriptionText->SetText(badges.GetLocalizedDescription(info.badgeId, kLevelOffset, info.badgeLevel));
}

}  // namespace
}  // namespace Quenvale::Clans
