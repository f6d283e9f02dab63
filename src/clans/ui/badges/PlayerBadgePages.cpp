// The tabs of the player's badges page: badges that he owns, can earn and can buy.

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/badges/BasePageController.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

using GameCore::BadgeType;

// With Pro, the player can wear badges: the lists have to show that.
void BuyProForBadges() {
  TheClans().State().Game()->PurchaseSubscription([] { FindPlayerBadges()->UpdateBadges(); }, {});
}

// A badge that the player puts on or takes off by pressing it.
class ActiveBadgeController final : public BaseBadgeController {
 public:
  void Describe(Engine::Fields& field) override {
    BaseBadgeController::Describe(field);
    ENGINE_FIELDS(field, activeImage, proMark);
  }

 protected:
  void UpdateView() override {
    BaseBadgeController::UpdateView();
    activeImage->SetActive(IsActive());
    proMark->SetActive(!FindPlayerBadges()->CanSetActiveBadge());
  }
  void OnPressed() override;

 private:
  bool IsActive() const {
    const GameCore::ActiveBadge active = FindPlayerBadges()->ActiveBadge();
    return active.Id == BadgeId() && active.Level == Level();
  }

  Engine::Ref<Engine::SceneObject> activeImage;
  Engine::Ref<Engine::SceneObject> proMark;
};

void ActiveBadgeController::OnPressed() {
  if (!FindPlayerBadges()->CanSetActiveBadge()) return BuyProForBadges();
  IsActive() ? FindPlayerBadges()->SetActiveBadge("", 0)
             : FindPlayerBadges()->SetActiveBadge(BadgeId(), Level());
}

class ActiveBadgePageController final : public BasePageController {
 public:
  void Describe(Engine::Fields& field) override {
    BasePageController::Describe(field);
    ENGINE_FIELDS(field, badgesRoot, proContainer, subscriptionImage, subscribeButton);
  }

 protected:
  void OnCreated() override {
    subscribeButton->Clicked.Add(*this, [] { BuyProForBadges(); });
    Engine::Detach(subscriptionImage->SetSprite(FindPlayerBadges()->StoreBadges().GetSubscriptionIcon()));
    BasePageController::OnCreated();
  }
  IBadgesStorage& Storage() const override { return *FindPlayerBadges(); }
  void SpawnBadges() override {
    proContainer->SetActive(!Storage().CanSetActiveBadge());
    for (const GameBadge& badge : Storage().GameBadges()) SpawnOwnedBadge(*badgesRoot, badge);
  }

 private:
  Engine::Ref<Engine::SceneObject> badgesRoot;
  Engine::Ref<Engine::SceneObject> proContainer;
  Engine::Ref<GameCore::Views::CatalogSpriteView> subscriptionImage;
  Engine::Ref<Engine::Button> subscribeButton;
};

class BadgeInfoPageController final : public BadgeListsController {
 protected:
  IBadgesStorage& Storage() const override { return *FindPlayerBadges(); }
  bool ShowsOwned(const GameCore::IGameBadgeConfiguration& badge) const override {
    return badge.BadgeType() != BadgeType::Purchasable;
  }
};

class BuyBadgeController final : public BaseBadgeController {
 public:
  void Describe(Engine::Fields& field) override {
    BaseBadgeController::Describe(field);
    ENGINE_FIELDS(field, buyButton, priceText);
  }

 protected:
  void OnCreated() override {
    BaseBadgeController::OnCreated();
    buyButton->Clicked.Add(*this, [this] { FindPlayerBadges()->BuyBadge(BadgeId(), [] {}, {}); });
  }
  void UpdateView() override {
    BaseBadgeController::UpdateView();
    const auto price = GameBadge()->GetPrice(Level() - 1);
    buyButton->Object().SetActive(!IsOwned());
    priceText->SetText(price ? Engine::Format("{0}", *price) : "");
  }

 private:
  Engine::Ref<Engine::Button> buyButton;
  Engine::Ref<Engine::Text> priceText;
};

class BadgeBuyPageController final : public BadgeListsController {
 protected:
  IBadgesStorage& Storage() const override { return *FindPlayerBadges(); }
  bool CanGet(const GameCore::IGameBadgeConfiguration& badge) const override {
    return badge.BadgeType() == BadgeType::Purchasable;
  }
  bool ShowsOwned(const GameCore::IGameBadgeConfiguration& badge) const override { return CanGet(badge); }
};

const Engine::ComponentType<ActiveBadgeController> activeBadgeType;
const Engine::ComponentType<BuyBadgeController> buyBadgeType;
const Engine::ComponentType<ActiveBadgePageController> activeBadgePageType;
const Engine::ComponentType<BadgeInfoPageController> badgeInfoPageType;
const Engine::ComponentType<BadgeBuyPageController> badgeBuyPageType;

}  // namespace
}  // namespace Quenvale::Clans
