#include "game/battle/views/UpgradeCheers.h"

#include "application/Application.h"
#include "game/battle/views/ITowerController.h"
#include "game/battle/views/TapController.h"
#include "game/battle/views/TowerUnitController.h"
#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<UpgradeCheers> upgradeCheersType;

constexpr float kLargest = 1.45f;

}  // namespace

void UpgradeCheers::OnStart() {
  camera = Engine::The<Engine::Scenes>().FindFirst<WorldCameraController>();
  auto& tower = TheGame().TowerManager();
  tower.UnitUpgraded.Add(*this, [this](std::int32_t) { hasNews = true; });
  tower.OnResetState.Add(*this, &UpgradeCheers::Remember);
  Remember();
}

void UpgradeCheers::Remember() {
  for (const auto& unit : TheGame().TowerManager().Units()) shown[unit.SlotId] = {unit.Id, unit.Level};
}

void UpgradeCheers::OnFrame() {
  if (!hasNews || !camera || camera->IsFightCovered()) return;
  hasNews = false;
  for (const auto& unit : TheGame().TowerManager().Units()) {
    const Growth now{unit.Id, unit.Level};
    if (now == shown[unit.SlotId]) continue;
    if (Cheer(unit)) {
      shown[unit.SlotId] = now;
    } else {
      hasNews = true;
    }
  }
}

bool UpgradeCheers::Cheer(const Model::TowerUnitSaveData& unit) const {
  const auto tower = Engine::The<Engine::Scenes>().FindFirst<ITowerController>();
  const Engine::SceneObject* place = tower ? tower->GetSlotBone(unit.SlotId, SlotType::Unit) : nullptr;
  const auto hero = place ? place->FindBelow<TowerUnitController>() : Engine::Ref<TowerUnitController>();
  if (!hero) return false;

  auto& burst = effect.Create(Object().Scene().Root()).Get<TapController>();
  burst.Object().GetTransform().SetPosition(place->GetTransform().Position());
  burst.Play();
  Engine::Animate(*hero)
      .Scale(hero->Object(), kLargest, 0.15f)
      .Scale(hero->Object(), 1, 0.35f)
      .With(Engine::Ease::OutBack);
  return true;
}

}  // namespace Quenvale::Emberfield::ECS
