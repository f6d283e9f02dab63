#include "retention/daily/StagesSpawnController.h"

#include <algorithm>

#include "application/Application.h"
#include "core/catalogs/ApplicationSettings.h"
#include "core/drops/DropItemSystemFeature.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "retention/daily/DailyLoginFeature.h"
#include "retention/daily/DailyLoginPanel.h"
#include "scene/ComponentType.h"
#include "sound/Sound.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<StagesSpawnController> stagesSpawnControllerType;

constexpr float kMostTilt = 7.5f;
constexpr float kSpeedPerDegree = 30;
constexpr float kTiltTime = 0.5f;

float TiltAt(float speed) {
  return std::clamp(speed / -kSpeedPerDegree, -kMostTilt, kMostTilt);
}

}  // namespace

void StagesSpawnController::Inject(DailyLoginPanel& panel, DailyLoginFeature& newFeature,
                                   const std::vector<DailyLoginRewardsConfig>& days) {
  feature = &newFeature;
  for (const auto& day : days) {
    auto& stage = stageTemplate.Create(*stagesRoot).Get<StageItemController>();
    stage.SetData(panel, newFeature, day);
    stage.OnTakeReward.Add(*this, [this](const SharedDropItem& dropItem) { Drop(dropItem); });
    stage.OnAdsTakeReward.Add(*this, [this](StageItemController& wanted, const SharedDropItem& dropItem) {
      TakeByAds(wanted, dropItem);
    });
    stages.emplace_back(stage);
  }
  scrollView->ValueChanged.Add(*this, [this](Engine::Vector2) { Tilt(); });
}

void StagesSpawnController::UpdateViews() {
  for (const auto& stage : stages) stage->UpdateView();
}

// The feature pays the reward even if the panel is closed by then.
void StagesSpawnController::TakeByAds(StageItemController& stage, const SharedDropItem& dropItem) {
  feature->TakeRewardForAds(
      stage.Day(),
      Engine::Bound(*this,
                    [this, dropItem] {
                      UpdateViews();
                      Drop(dropItem);
                    }),
      Engine::Bound(stage, [&stage](std::int64_t, const std::string&) { stage.TryLoadAds(); }));
  if (!feature->CheckRewardTaken(stage.Day())) stage.TryLoadAds();  // no second tap until there is an ad
}

void StagesSpawnController::Drop(const SharedDropItem& dropItem) {
  Engine::The<Engine::Sound>().Play(takenSound);
  if (dropItem) DropItems::DropItemSystemFeature::DropAbovePanels(*dropItem, receivers);
}

// The faster the list moves, the more its cells lean back, like cards on a string.
void StagesSpawnController::Tilt() {
  Engine::StopMotions(*this);
  const Engine::Vector2 position = scrollView->Content().AnchoredPosition();
  const Engine::Vector2 before = std::exchange(previousPosition, position).value_or(position);
  const float seconds = Engine::The<Engine::Clock>().RealFrameTime();
  if (!canRotate || seconds <= 0) return Turn({});

  velocity = Engine::Lerp(velocity, (position - before) * (1 / seconds), std::min(seconds * 10, 1.0f));
  const bool isPortrait =
      ScreenOrientationExtensions::IsPortrait(QVGC::AppSettings()->Screen().targetOrientation);
  const Engine::Vector3 tilt =
      isPortrait ? Engine::Vector3{TiltAt(velocity.y), 0, 0} : Engine::Vector3{0, 0, TiltAt(velocity.x)};
  Engine::Animate(*this).InRealTime().Number(1, 0, kTiltTime,
                                             [this, tilt](float share) { Turn(tilt * share); });
}

void StagesSpawnController::Turn(Engine::Vector3 degrees) {
  for (const auto& stage : stages) stage->Cell().GetTransform().SetLocalRotation(degrees);
}

void StagesSpawnController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, stageTemplate, stagesRoot, scrollView, receivers, takenSound);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
