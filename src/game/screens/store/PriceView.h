#pragma once

#include "game/model/currency/CurrencyType.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Store {

// Stands on a button and shows its price in a currency of the game. The button is violet for crystals,
// otherwise green, and grey while the player can't pay.
class PriceView final : public Engine::Component {
 public:
  void Show(Model::CurrencyType currency, double price);
  // Makes the button grey even if the player can pay: the goods can't be bought now.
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
