#pragma once

#include <vector>

#include "game/screens/ads/AdvertismentItem.h"
#include "game/screens/main/TabButtonLock.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tower/ModuleScreenController.h"
#include "game/screens/tutorial/ITutorialTarget.h"
#include "game/screens/upgrades/BaseUpgradeItem.h"

namespace Quenvale::Emberfield::UI::Tower {

// Where the player improves the tower itself: his taps, the skills, and on a second page its modules.
class TowerScreenController final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void UpdateView() override;

 private:
  Engine::Ref<MultiplierButton> multiplierButton;
  std::vector<Engine::Ref<BaseUpgradeItem>> tapUpgradeItems;
  std::vector<Engine::Ref<BaseUpgradeItem>> abilityUpgradeItems;
  Engine::Ref<AdvertismentItem> advertismentItem;
  Engine::Ref<ModuleScreenController> moduleScreenController;
  Engine::Ref<Main::TabButtonLock> buttonLock;

  // For the tutorial.
  Engine::Ref<TapHandler> tapUpgradeButton;
  Engine::Ref<TapHandler> modulesButton;
  Engine::Ref<TapHandler> firstModuleButton;
  Engine::Ref<TapHandler> prestigeButton;
};

}  // namespace Quenvale::Emberfield::UI::Tower
