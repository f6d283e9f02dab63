#pragma once

#include "game/battle/views/WorldCameraController.h"
#include "game/input/InputHandler.h"
#include "game/screens/View.h"
#include "game/screens/widgets/Counter.h"
#include "widgets/Image.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Main {

// The present milestone, behind its button on the main screen. Who comes back sees it for a moment, to know
// what he plays for. The panel closes by itself, but once the milestone is reached it opens and waits until
// the reward is taken. A press on the panel leads to where the milestone can be done. A list puts it away:
// there is no room for both.
class TutorialQuestsContainer final : public View {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void UpdateView() override;

 private:
  void ShowProgress();
  void ShowReward();
  Engine::Task<> Remind();  // who comes back
  void Toggle();
  void OnPanelClicked();
  void MakeRoom();                                   // above a list, or returns after it
  Engine::Task<> ShowPageOfTower(bool isOfModules);  // once its screen is open
  void Show();
  void Hide();
  void HideLater();

  Engine::Ref<InputHandler> button;
  Engine::Ref<Utils::Counter> waiting;    // a reward, also while the panel is closed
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
