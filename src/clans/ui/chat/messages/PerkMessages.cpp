// Points for the clan's perks, and raised perks.

#include "clans/modules/perks/PerksStorage.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/chat/messages/TextMessage.h"
#include "clans/ui/perks/PerkView.h"
#include "scene/ComponentType.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

class SpendPerkMessage final : public ClanChatMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::SpendPerk; }

  void Describe(Engine::Fields& field) override {
    ClanChatMessage::Describe(field);
    ENGINE_FIELDS(field, pointsCountText, perkPointIcon, button, buttonContainer);
  }

 protected:
  void OnStart() override {
    button->Clicked.Add(*this, [this] {
      if (!InputBlocked()) CommandHandler().OpenClanUpgrades(TheClans().State().Clan());
    });
  }
  void UpdateViews() override;

 private:
  Engine::Ref<Engine::Text> pointsCountText;
  Engine::Ref<GameCore::Views::SpritePackView> perkPointIcon;
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> buttonContainer;  // for leaders, who can spend the points
};

class SpentPerkMessage final : public TextMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::SpentPerk; }

  void Describe(Engine::Fields& field) override {
    TextMessage::Describe(field);
    ENGINE_FIELDS(field, perkView);
  }

 protected:
  void UpdateViews() override;

 private:
  Engine::Ref<PerkView> perkView;
};

const Engine::ComponentType<SpendPerkMessage> spendPerkMessageType;
const Engine::ComponentType<SpentPerkMessage> spentPerkMessageType;

void SpendPerkMessage::UpdateViews() {
  ClanChatMessage::UpdateViews();
  if (!Item()) return;
  pointsCountText->SetText(std::to_string(FeedItem()->info.availablePoints));
  perkPointIcon->SetSpritePack(TheClans().Configuration().perksConfig->pointPack);
  buttonContainer->SetActive(TheClans().State().IsModerator());
}

// A perk that this version of the game doesn't know leaves its place empty.
void SpentPerkMessage::UpdateViews() {
  TextMessage::UpdateViews();
  if (!Item()) return;
  const auto& info = FeedItem()->info;
  const PerksStorage* perks = FindPerks();
  const PerkData* perk = perks ? perks->State().PerkCache().FindById(info.perkId) : nullptr;
  perkView->Object().SetActive(perk != nullptr);
  if (!perk) return;
  perkView->Inject(*TheClans().Configuration().perksConfig, *TheClans().State().Game());
  perkView->SetData({perk->Id, info.perkLevel}, *perk);
}

}  // namespace
}  // namespace Quenvale::Clans
