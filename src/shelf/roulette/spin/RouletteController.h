#pragma once

#include <vector>

#include "core/drops/DropItemReceiver.h"
#include "events/Event.h"
#include "motion/Motion.h"
#include "scene/Template.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/spin/RouletteInfiniteController.h"
#include "shelf/roulette/spin/RouletteTutorialController.h"

namespace Quenvale::GameCore::Features::Roulette {

// The strip with its pointer and buttons. The player pays for a spin, then starts it with a button or with a
// flick, and gets the prize on which it stops.
class RouletteController final : public Engine::Component {
 public:
  Engine::Event<> SpinStarted;
  Engine::Event<> SpinEnded;

  bool IsSpinning() const { return activity == Activity::Spinning; }
  // None if there is nothing to win.
  bool HasButtons() const { return !isSeasonOver && !infiniteController->Cells().empty(); }
  void HideButtons();  // the season is over; a spin that is under way still gives its prize

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;
  void OnEnabled() override { SetActivity(Activity::None); }
  void OnDisabled() override;

 private:
  enum class Activity { None, Paying, Spinning };

  std::vector<Engine::Ref<Cell>> CreateCells();
  void SetActivity(Activity newActivity);
  void UpdateButtons();

  Engine::Task<> Buy(RouletteRewardSource source);

  void OnScrollValueChanged();
  bool CanSpin() const;
  Engine::Task<> Spin(float direction);
  Cell& FindTargetCell() const;
  Engine::Motion ScrollTo(const Cell& cell, float direction);
  Engine::Motion MoveStrip(float place, float seconds);
  void TakeReward(const Cell& cell);

  Engine::Ref<Engine::SceneObject> activePointer;  // while a spin is ready
  Engine::Ref<Engine::SceneObject> inactivePointer;
  Engine::Template cellTemplate;
  Engine::Ref<Engine::SceneObject> cellsContainer;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<RouletteInfiniteController> infiniteController;
  Engine::Ref<RouletteTutorialController> tutorialController;
  std::vector<Engine::Ref<DropItems::DropItemReceiver>> receivers;  // of prizes
  Engine::Ref<Engine::SceneObject> block;                           // over the strip while it turns
  Engine::Ref<Engine::Button> tutorialSpin;
  Engine::Ref<Engine::Button> ticketsSpin;
  Engine::Ref<Engine::Button> crystalsSpin;
  Engine::Ref<Engine::Button> manualSpin;
  Engine::Ref<Engine::Button> descriptionButton;
  bool isArenaItem = false;  // prizes of an arena stand on the strip too

  float spinCount = 3;                  // whole turns
  std::vector<Engine::Pace> spinEases;  // one of them is drawn
  float spinDuration = 4;               // until the prize's cell is reached
  Engine::Pace fadeEase;
  float fadeDuration = 4;          // until the strip rests somewhere on it
  float delaySpinDuration = 1.5f;  // then the player sees what he has won
  float adjustmentDuration = 0.5f;

  Engine::Ref<RouletteFeature> roulette;
  Activity activity = Activity::None;
  bool isSeasonOver = false;
  float scrolledDistance = 0;  // of a flick
};

}  // namespace Quenvale::GameCore::Features::Roulette
