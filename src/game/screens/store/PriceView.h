#pragma once

#include "game/model/currency/CurrencyType.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Store {

// Stands on a button and shows what that costs, in a currency of the game: violet for crystals, otherwise
// green. While the player can't pay it, the price is red and the button grey.
class PriceView final : public Engine::Component {
 public:
  void Show(Model::CurrencyType currency, double price);
  // Grey, whatever the player has: what it sells can't be bought now.
  void SetResting(bool rests);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, upgradeCostBg, priceIcon, priceText); }

 protected:
  void OnCreated() override;

 private:
  void UpdateColors();

  Engine::Ref<Engine::Image> upgradeCostBg;
  Engine::Ref<Engine::Image> priceIcon;
  Engine::Ref<Engine::Text> priceText;
  Model::CurrencyType currencyType{};
  double value = 0;
  bool isResting = false;
};

}  // namespace Quenvale::Emberfield::UI::Store
