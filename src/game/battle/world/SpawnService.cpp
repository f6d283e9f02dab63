#include "game/battle/world/SpawnService.h"

#include "application/Application.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Throws if the scene has no such spawner.
template <class Spawner>
Spawner& Found(Engine::Ref<Spawner>& spawner) {
  if (!spawner) spawner = Engine::The<Engine::Scenes>().FindFirst<Spawner>();
  return *spawner;
}

}  // namespace

Engine::Vector3 SpawnService::EnemySpawnPosition() const {
  return enemySpawner->Object().GetTransform().Position();
}

IEnemyController& SpawnService::SpawnEnemy(Model::HealthSaveData& health, std::int32_t id) {
  return Found(enemySpawner).GetEnemy(health, id);
}

ITowerController& SpawnService::SpawnTower() {
  return Found(towerSpawner).SpawnTower();
}

ITapModuleController& SpawnService::SpawnTapModule(std::int32_t id, Engine::SceneObject* slotBone) {
  return towerSpawner->SpawnTapModule(id, slotBone);
}

IModuleController& SpawnService::SpawnModule(std::int32_t id, Engine::SceneObject* slotBone) {
  return towerSpawner->SpawnModule(id, slotBone);
}

ITowerUnitController& SpawnService::SpawnUnit(const Model::TowerUnitSaveData& unit,
                                              Engine::SceneObject* slotBone) {
  return towerSpawner->SpawnUnit(unit, slotBone);
}

IMissileController& SpawnService::SpawnMissile(const Model::MissileViewData& viewData, bool isCharged) {
  return Found(missileSpawner).Spawn(viewData, isCharged);
}

ITapController& SpawnService::SpawnTap(const Engine::Template& tapEffect) {
  return Found(missileSpawner).SpawnTap(tapEffect);
}

ITapController& SpawnService::SpawnEffectAbility(const Engine::Template& effect, Engine::Vector3 position) {
  return Found(missileSpawner).SpawnEffectAbility(effect, position);
}

IFlyingBonusController& SpawnService::SpawnFlyingBonus() {
  return Found(flyingBonusSpawner).Spawn(world);
}

}  // namespace Quenvale::Emberfield::ECS
