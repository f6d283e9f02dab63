#pragma once

#include <vector>

#include "game/battle/BattleTest.h"

namespace Quenvale::Emberfield::ECS {

// Spawners whose views show nothing.
class TestEnemySpawner final : public IEnemySpawner {
 public:
  IEnemyController& GetEnemy(Model::HealthSaveData&, std::int32_t id) override {
    if (enemy) enemy->Destroy();
    enemy = Engine::The<Engine::Scenes>().Active().AddObject("Enemy").Add<TestEnemy>();
    spawned.push_back(id);
    return *enemy;
  }

  Engine::Ref<TestEnemy> enemy;
  std::vector<std::int32_t> spawned;  // ids
};

class TestTowerSpawner final : public ITowerSpawner {
 public:
  ITowerController& SpawnTower() override { return Spawn<TestTower>(nullptr); }
  ITapModuleController& SpawnTapModule(std::int32_t, Engine::SceneObject* bone) override {
    return Spawn<TestTapModule>(bone);
  }
  IModuleController& SpawnModule(std::int32_t, Engine::SceneObject* bone) override {
    return Spawn<TestModule>(bone);
  }
  ITowerUnitController& SpawnUnit(const Model::TowerUnitSaveData&, Engine::SceneObject* bone) override {
    return Spawn<TestUnit>(bone);
  }

 private:
  template <class View>
  View& Spawn(Engine::SceneObject* bone) {
    auto& object = bone ? bone->AddChild("View") : Engine::The<Engine::Scenes>().Active().AddObject("View");
    return object.template Add<View>();
  }
};

}  // namespace Quenvale::Emberfield::ECS
