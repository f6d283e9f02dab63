#pragma once

#include "game/input/InputHandler.h"
#include "game/model/store/ShopItem.h"
#include "game/screens/View.h"
#include "game/screens/ads/AdsButton.h"
#include "game/screens/store/PriceView.h"

namespace Quenvale::Emberfield::UI::Store {

// Says what a booster does, and sells it. When it is sold out, an ad brings new ones.
class BuyBoosterPanel final : public View {
 public:
  void Init(const Model::ShopItem& shopItem);  // opens the panel

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void UpdateView() override;

 private:
  void Buy();
  std::string Effect() const;
  bool IsKeptForBoss() const;
  const char* WhyUseless() const;

  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> description;
  Engine::Ref<Engine::Text> count;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<InputHandler> currencyButton;
  Engine::Ref<PriceView> price;
  Engine::Ref<InputHandler> adsViewButton;
  Engine::Ref<AdsButton> adsButton;
  Engine::Color colorAvailable;
  Engine::Color colorNotAvailable;
  const Model::ShopItem* item = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Store
