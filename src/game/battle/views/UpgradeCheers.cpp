#include "game/battle/views/UpgradeCheers.h"

#include "application/Application.h"
#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ITowerUnitController.h"
#include "game/battle/views/TapController.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/tower/TowerManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<UpgradeCheers> upgradeCheersType;

constexpr float kLargest = 1.45f;

// Null if he has not come to the tower yet.
Engine::SceneObject* FindHero(std::int32_t slot) {
  Engine::SceneObject* hero = nullptr;
  Engine::World* world = TheGame().BattleManager().World();
  if (!world) return nullptr;
  world->Filter<TowerUnit>().Each([&](Engine::Entity, TowerUnit& unit) {
    if (unit.SlotId == slot) hero = &unit.Provider->Object();
  });
  return hero;
}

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
  if (!hasNews || !camera) return;
  bool isToCome = false;
  for (const auto& unit : TheGame().TowerManager().Units()) {
    const Growth now{unit.Id, unit.Level};
    if (now == shown[unit.SlotId]) continue;
    Engine::SceneObject* hero = FindHero(unit.SlotId);
    isToCome = isToCome || !hero;
    if (!hero) continue;
    if (camera->IsFightCovered()) return;
    Cheer(*hero);
    shown[unit.SlotId] = now;
  }
  hasNews = isToCome;
}

void UpgradeCheers::Cheer(Engine::SceneObject& hero) const {
  auto& burst = effect.Create(Object().Scene().Root()).Get<TapController>();
  burst.Object().GetTransform().SetPosition(hero.Parent()->GetTransform().Position());
  burst.Play();
  Engine::Animate(hero.Get<ITowerUnitController>())
      .Scale(hero, kLargest, 0.15f)
      .Scale(hero, 1, 0.35f)
      .With(Engine::Ease::OutBack);
}

}  // namespace Quenvale::Emberfield::ECS
