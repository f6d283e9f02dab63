#pragma once

#include "game/model/currency/CurrencyManager.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
struct CurrencyViewData;
}

namespace Quenvale::Emberfield::UI::Tower {

// Shows how much the player has of one currency, or the prestige points that he would get.
class CurrencyItem final : public Engine::Component {
 public:
  // Call it once.
  void Init(Model::CurrencyType type, Model::CurrencyManager& currencyManager,
            const Model::CurrencyViewData& viewData);
  // Takes the place of Init if UpdatePrestigeView shows the amount.
  void InitPrestige(Model::CurrencyManager& currencyManager, const Model::CurrencyViewData& viewData);

  void UpdateView(Model::CurrencyType changed);
  void UpdatePrestigeView(double value);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> amount;
  Model::CurrencyType type{};
  Model::CurrencyManager* currencyManager = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Tower
