#pragma once

#include <vector>

#include "game/screens/heroes/UnitUpgradeItem.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tutorial/ITutorialTarget.h"
#include "game/screens/widgets/Counter.h"

namespace Quenvale::Emberfield::UI::Heroes {

// Where the player hires heroes and makes them stronger.
class UnitsScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void OnEnabled() override;
  void UpdateView() override;

 private:
  void UpdateCounter();

  Engine::Ref<Engine::Text> totalDamageText;
  Engine::Ref<MultiplierButton> multiplierButton;
  std::vector<Engine::Ref<UnitUpgradeItem>> upgradeItems;
  Engine::OptionalRef<Utils::Counter> counter;
  Engine::Ref<TapHandler> buyFirstHero;  // for the tutorial
  bool isEnabled = false;                // OnStart has run
};

}  // namespace Quenvale::Emberfield::UI::Heroes
