#pragma once

#include <functional>

#include "game/screens/forge/SpendHardConfirmPanel.h"
#include "game/screens/store/BuyBoosterPanel.h"
#include "game/screens/store/InfoAboutChest.h"
#include "game/screens/store/StoreItemTimerController.h"
#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/widgets/Counter.h"

namespace Quenvale::Emberfield::UI::Store {

struct StorePanels {
  Engine::Ref<Forge::SpendHardConfirmPanel> spendHardConfirmPanel;
  Engine::Ref<BuyBoosterPanel> buyBoosterPanel;
  Engine::Ref<InfoAboutChest> smallChestInfo;
  Engine::Ref<InfoAboutChest> bigChestInfo;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, spendHardConfirmPanel, buyBoosterPanel, smallChestInfo, bigChestInfo);
  }
};

// An item of the store. It has a button for each way to pay, and hides the buttons that don't apply. Boosters
// and chests are sold in a panel that says more about them.
class StoreItem final : public BaseItem {
 public:
  using BaseItem::Init;
  // Call it once. Hides the item if the settings don't sell it any more, or if it is an unknown chest.
  void Init(const StorePanels& storePanels);

  std::string NameKey() const override { return item ? "Store/" + item->data.name : ""; }
  // True for a booster if the player has many tokens, and no gift waits.
  bool IsAdvised() const override;
  bool WaitsForPlayer() const override;  // true for an available gift

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  void SellBy(const Engine::Ref<InputHandler>& button, std::function<void()> sell);
  void FollowTheGame();

  bool IsBooster() const { return item->data.itemType == Model::ShopItemType::Booster; }
  bool IsSoldOut() const;
  bool HasPanel() const;
  bool IsGift() const;
  std::string Title() const;
  std::string NameOfGoods() const;
  void ShowWaysToPay();

  void OpenPanel();
  void SellForCurrency();
  void ShowAd();

  std::int32_t id = 0;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Utils::Counter> counter;  // how many of a booster are left
  Engine::Ref<StoreItemTimerController> timerController;
  Engine::Ref<InputHandler> infoButton;
  Engine::Ref<InputHandler> currencyButton;
  Engine::Ref<PriceView> price;
  Engine::Ref<InputHandler> adsButton;
  Engine::Ref<AdsButton> adsViewButton;
  Engine::Ref<Engine::Text> adsText;
  Engine::Ref<InputHandler> proButton;
  Engine::Ref<InputHandler> realButton;
  Engine::Ref<RealPriceView> realPrice;
  Engine::Ref<InputHandler> freeButton;

  Model::ShopItem* item = nullptr;
  const StorePanels* panels = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Store
