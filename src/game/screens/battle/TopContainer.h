#pragma once

#include <vector>

#include "events/Event.h"
#include "game/battle/views/WorldCameraController.h"
#include "game/input/InputHandler.h"
#include "game/screens/battle/BattleAlertsContainer.h"
#include "game/screens/input/RoutButton.h"
#include "game/screens/widgets/SliderTimerContainer.h"

namespace Quenvale::Emberfield::UI::Battle {

// The upper part of the main screen: the enemy's health, the time left to beat a boss, the buttons to flee
// from him and to call him back, and the settings button.
class TopContainer final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnFrame() override;
  void UpdateHpBar();
  void ShowBars(const Engine::Ref<Engine::SceneObject>& shown) const;
  void StartBossTimer();

  Engine::Ref<InputHandler> settingsButton;
  Engine::Ref<InputHandler> summonBossButton;
  Engine::Ref<InputHandler> fleeFromBossButton;
  // Shown in turn for ordinary enemies: each one starts with a full bar.
  Engine::Ref<Engine::SceneObject> hpController;
  Engine::Ref<Engine::SceneObject> hpControllerNext;
  Engine::Ref<Engine::SceneObject> hpControllerWithButton;  // shown after the boss has fled
  Engine::Ref<Engine::SceneObject> bossHpController;
  Engine::Ref<Utils::SliderTimerContainer> bossTimer;
  Engine::Ref<BattleAlertsContainer> alertsContainer;
  std::vector<Engine::Ref<Input::RoutButton>> buttons;
  Engine::Ref<ECS::WorldCameraController> camera;
  float coveredTime = 0;  // seconds of this boss fight in which a screen covered it
};

}  // namespace Quenvale::Emberfield::UI::Battle
