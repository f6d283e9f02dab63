#pragma once

#include <vector>

#include "game/screens/tower/CurrencyItem.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::Model {
class CurrenciesViewConfig;
}

namespace Quenvale::Emberfield::UI::Tower {

// The strip of a screen that shows what the player can spend there.
class CurrenciesContainer final : public Engine::Component {
 public:
  std::vector<Model::CurrencyType> currencyTypes;

  // Shows the new types in reverse order, in place of the old ones.
  void InitItems(const std::vector<Model::CurrencyType>& newCurrencyTypes);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;

 private:
  Engine::Template currencyItemTemplate;
  Engine::Ref<Engine::SceneObject> content;
  const Model::CurrenciesViewConfig* viewConfig = nullptr;
  Model::CurrencyManager* currencyManager = nullptr;
  std::vector<Engine::Ref<CurrencyItem>> currencyItems;
};

}  // namespace Quenvale::Emberfield::UI::Tower
