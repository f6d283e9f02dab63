#pragma once

#include <vector>

#include "game/screens/shell/UICanvas.h"
#include "game/screens/store/LuckyWheelItem.h"
#include "game/screens/store/StoreItem.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "game/screens/tutorial/ITutorialTarget.h"

namespace Quenvale::Emberfield::UI::Store {

// Sells boosters, gold, chests, crystals and Pro.
class StoreScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  static void ShowChest(const Model::ShopItem& granted);
  void ShowChoice(bool hasChosen) const;

  std::vector<Engine::Ref<StoreItem>> items;
  StorePanels panels;
  Engine::Ref<LuckyWheelItem> luckyWheelItem;
  Engine::Ref<Tower::CurrenciesContainer> currency;
  Engine::Ref<TapHandler> rouletteHandler;
  std::vector<Engine::Ref<Engine::SceneObject>> beforeChoice;  // shown until the player has chosen a gift
  std::vector<Engine::Ref<Engine::SceneObject>> afterChoice;
};

}  // namespace Quenvale::Emberfield::UI::Store
