#include "game/screens/battle/TapChargeSlider.h"

#include <cmath>
#include <string>

#include "entities/World.h"
#include "game/battle/components/Taps.h"
#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/AchievementType.h"
#include "game/model/statistics/StatisticManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<TapChargeSlider> tapChargeSliderType;

constexpr float kSteps = 20;
constexpr double kNewcomersTaps = 40;  // enough to fill the row twice

bool IsNewcomer() {
  return TheGame().StatisticManager().GetAhievementData(Model::AchievementType::TapsCount) < kNewcomersTaps;
}

}  // namespace

void TapChargeSlider::OnStart() {
  battleManager = &TheGame().BattleManager();
}

void TapChargeSlider::OnFrame() {
  Engine::World* world = battleManager->World();
  if (!world) return;
  world->Filter<Emberfield::ECS::TapCharge>().Each(
      [this](Engine::Entity, const Emberfield::ECS::TapCharge& charge) { SetValue(charge.ChargeValue); });
}

void TapChargeSlider::SetValue(float value) {
  if (value == shown) return;
  // A charged tap has emptied the row, and nobody guesses what it is for.
  if (value < shown && IsNewcomer()) ShowNote(Texts().Get("TAP_CHARGED"));
  shown = value;
  const auto full = std::lrint(value * kSteps);
  for (std::int32_t i = 0; i < std::ssize(points); ++i) points[i]->SetCharged(i <= full);
  chargeText->SetText(std::to_string(std::lrint(value * 100)) + "%");
}

void TapChargeSlider::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, points, chargeText);
}

}  // namespace Quenvale::Emberfield::UI::Battle
