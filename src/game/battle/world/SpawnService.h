#pragma once

#include <cstdint>

#include "game/battle/views/IEnemySpawner.h"
#include "game/battle/views/IFlyingBonusSpawner.h"
#include "game/battle/views/IMissileSpawner.h"
#include "game/battle/views/ITowerSpawner.h"

namespace Quenvale::Emberfield::ECS {

// Creates what the battle shows, through the spawners in the scene. Call SpawnTower first: modules and heroes
// need its spawner.
class SpawnService {
 public:
  explicit SpawnService(Engine::World& world) : world(world) {}

  Engine::Vector3 EnemySpawnPosition() const;  // call it after SpawnEnemy
  IEnemyController& SpawnEnemy(Model::HealthSaveData& health, std::int32_t id);

  ITowerController& SpawnTower();
  ITapModuleController& SpawnTapModule(std::int32_t id, Engine::SceneObject* slotBone);
  IModuleController& SpawnModule(std::int32_t id, Engine::SceneObject* slotBone);
  ITowerUnitController& SpawnUnit(const Model::TowerUnitSaveData& unit, Engine::SceneObject* slotBone);

  IMissileController& SpawnMissile(const Model::MissileViewData& viewData, bool isCharged);
  ITapController& SpawnTap(const Engine::Template& tapEffect);
  ITapController& SpawnEffectAbility(const Engine::Template& effect, Engine::Vector3 position);

  IFlyingBonusController& SpawnFlyingBonus();

 private:
  Engine::World& world;
  Engine::Ref<IEnemySpawner> enemySpawner;
  Engine::Ref<ITowerSpawner> towerSpawner;
  Engine::Ref<IMissileSpawner> missileSpawner;
  Engine::Ref<IFlyingBonusSpawner> flyingBonusSpawner;
};

}  // namespace Quenvale::Emberfield::ECS
