#pragma once

#include "game/model/IGameMediator.h"
#include "game/screens/main/TabButtonLock.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tutorial/ITutorialTarget.h"

namespace Quenvale::Emberfield::UI::Main {

// Lies over the battle as long as the game runs. It also opens the bar of tabs.
class MainScreen final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  Engine::Task<> Init() override;
  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<TabButtonLock> amuletButtonLock;
  Engine::Ref<TapHandler> amuletScreen;
  // Buttons in the bar of tabs.
  Engine::Ref<TapHandler> towerScreen;
  Engine::Ref<TapHandler> heroesScreen;
  Engine::Ref<TapHandler> storeScreen;
  Engine::Ref<TapHandler> forgeScreen;
  Engine::Ref<TapHandler> relicsScreen;
  Model::IGameMediator* gameMediator = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Main
