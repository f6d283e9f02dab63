#pragma once

#include "game/battle/views/WorldCameraController.h"
#include "game/input/InputHandler.h"
#include "game/screens/View.h"
#include "game/screens/widgets/Counter.h"
#include "widgets/Image.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Main {

// Shows the present milestone in a panel, which a button opens and closes. The panel also opens for a moment
// when the game starts, to remind the player of his goal, and when the milestone is reached: then it stays
// until he closes it or takes the reward. A press on it leads to where he can reach the milestone. While a
// list is open, there is no room for it.
class TutorialQuestsContainer final : public View {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void UpdateView() override;

 private:
  void ShowProgress();
  void ShowReward();
  Engine::Task<> Remind();  // when the game starts
  void Toggle();
  void OnPanelClicked();
  void MakeRoom();                                   // hides the panel while a list is open
  Engine::Task<> ShowPageOfTower(bool isOfModules);  // waits until the tower's screen is open
  void Show();
  void Hide();
  void HideLater();

  Engine::Ref<InputHandler> button;
  Engine::Ref<Utils::Counter> waiting;    // shown while a reward waits, even if the panel is closed
  Engine::Ref<Engine::SceneObject> info;  // the panel
  Engine::Ref<Engine::SceneObject> notCompleted;
  Engine::Ref<Engine::Text> description;
  Engine::Ref<Engine::Text> amount;
  Engine::Ref<Engine::Slider> amountSlider;
  Engine::Ref<Engine::SceneObject> completed;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> rewardAmount;
  Engine::Ref<Engine::Image> rewardIcon;
  Engine::Ref<InputHandler> takeButton;
  double takenAt = -1;             // the last reward, in real time
  std::int32_t currentIndex = -1;  // the last milestone that has opened the panel
  Engine::Ref<ECS::WorldCameraController> camera;
  bool opensAfterList = false;
};

}  // namespace Quenvale::Emberfield::UI::Main
