#pragma once

#include "game/input/InputHandler.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/screens/View.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
struct ModuleSaveData;
}

namespace Quenvale::Emberfield::UI::Tower {

class BuyAlert;

// Buys the next level of a module for one currency, and closes the dialog in which it stands. The dialog
// replaces its buttons at each update.
class AlertButton final : public View {
 public:
  // Call it once. `isAds` is true if `currency` is crystals: the button then has their colour.
  void Init(const Model::ModuleSaveData& moduleSaveData, double price, Model::CurrencyType currency,
            BuyAlert& buyAlert, bool isAds);

  void Describe(Engine::Fields& field) override;

 private:
  void ShowLooks(bool isOwned, double price, Model::CurrencyType currency, bool isAds);

  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::SceneObject> numericObject;  // only for modules that the player owns
  Engine::Ref<Engine::Image> currencyArt;
  Engine::Ref<Engine::Text> currencyCount;
  Engine::Ref<Engine::Image> buttonArt;
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::Image> backgroundPrice;
};

}  // namespace Quenvale::Emberfield::UI::Tower
