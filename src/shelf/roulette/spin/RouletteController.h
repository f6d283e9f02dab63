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
  // False if the season is over, or has no prizes.
  bool HasButtons() const { return !isSeasonOver && !infiniteController->Cells().empty(); }
  void HideButtons();  // for the end of the season; a spin under way still gives its prize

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

  Engine::Ref<Engine::SceneObject> activePointer;  // shown while a paid spin isn't over
  Engine::Ref<Engine::SceneObject> inactivePointer;
  Engine::Template cellTemplate;
  Engine::Ref<Engine::SceneObject> cellsContainer;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<RouletteInfiniteController> infiniteController;
  Engine::Ref<RouletteTutorialController> tutorialController;
  std::vector<Engine::Ref<DropItems::DropItemReceiver>> receivers;  // of prizes
  Engine::Ref<Engine::SceneObject> block;                           // covers the strip when it can't be used
  Engine::Ref<Engine::Button> tutorialSpin;
  Engine::Ref<Engine::Button> ticketsSpin;
  Engine::Ref<Engine::Button> crystalsSpin;
  Engine::Ref<Engine::Button> manualSpin;
  Engine::Ref<Engine::Button> descriptionButton;
  bool isArenaItem = false;  // prizes of an arena stand on the strip too

  float spinCount = 3;                  // whole turns of the strip
  std::vector<Engine::Pace> spinEases;  // a random one for each spin
  float spinDuration = 4;               // until the prize's cell is reached
  Engine::Pace fadeEase;
  float fadeDuration = 4;          // seconds for slowing down to a stop
  float delaySpinDuration = 1.5f;  // seconds to look at the prize
  float adjustmentDuration = 0.5f;

  Engine::Ref<RouletteFeature> roulette;
  Activity activity = Activity::None;
  bool isSeasonOver = false;
  float scrolledDistance = 0;  // of the player's flick
};

}  // namespace Quenvale::GameCore::Features::Roulette
