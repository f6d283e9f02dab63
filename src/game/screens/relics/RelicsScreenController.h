#pragma once

#include <vector>

#include "game/screens/relics/RelicCreatedPanel.h"
#include "game/screens/relics/RelicItem.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/store/PriceView.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "game/screens/tutorial/ITutorialTarget.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::UI::Relics {

// Sells relics for prestige points: new ones at random, and levels of those that the player has.
class RelicsScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void UpdateView() override;

 private:
  void OnCreateRelicButtonClicked();

  Engine::Ref<Tower::CurrenciesContainer> currency;
  // There are two buttons to find a relic: above the list, and in place of it while it is empty.
  Engine::Ref<InputHandler> createRelicButton;
  Engine::Ref<InputHandler> createRelicEmptyButton;
  Engine::Ref<Store::PriceView> createPrice1;
  Engine::Ref<Store::PriceView> createPrice2;
  Engine::Ref<Engine::SceneObject> buttonsTop;
  Engine::Ref<Engine::SceneObject> fullTop;  // replaces buttonsTop once the player has all relics
  Engine::Ref<Engine::Text> count1;
  Engine::Ref<Engine::Text> count2;
  Engine::Ref<Engine::SceneObject> empty;
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::SceneObject> list;
  Engine::Template item;
  std::vector<Engine::Ref<RelicItem>> relicItems;
  Engine::Ref<RelicInfoPanel> relicInfoPanel;
  Engine::Ref<RelicCreatedPanel> relicCreatedPanel;
};

}  // namespace Quenvale::Emberfield::UI::Relics
