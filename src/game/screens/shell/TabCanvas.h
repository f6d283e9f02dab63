#pragma once

#include <vector>

#include "game/screens/input/RoutButton.h"
#include "game/screens/main/TabButtonLock.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tutorial/ITutorialTarget.h"

namespace Quenvale::Emberfield::UI {

// The bar of tabs at the bottom. It stays while screens open and close.
class TabCanvas final : public UICanvas, public Tutorial::ITutorialTarget {
 public:
  const Engine::Ref<TapHandler>& TowerScreen() const { return towerScreen; }
  const Engine::Ref<TapHandler>& HeroesScreen() const { return heroesScreen; }
  const Engine::Ref<TapHandler>& StoreScreen() const { return storeScreen; }
  const Engine::Ref<TapHandler>& ForgeScreen() const { return forgeScreen; }
  const Engine::Ref<TapHandler>& RelicsScreen() const { return relicsScreen; }

  Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void UpdateView() override;  // updates the locks

 private:
  void ShowOpenTab();

  std::vector<Engine::Ref<Input::RoutButton>> tabButtons;
  Engine::Ref<TapHandler> towerScreen;
  Engine::Ref<TapHandler> heroesScreen;
  Engine::Ref<TapHandler> storeScreen;
  Engine::Ref<TapHandler> forgeScreen;
  Engine::Ref<TapHandler> relicsScreen;
  Engine::Ref<Main::TabButtonLock> relicsLock;
  Engine::Ref<Main::TabButtonLock> forgeLock;
  Model::IGameMediator* gameMediator = nullptr;
};

}  // namespace Quenvale::Emberfield::UI
