#pragma once

#include "game/battle/views/EnemyController.h"
#include "game/battle/views/IEnemySpawner.h"

namespace Quenvale::Emberfield::ECS {

// Has the next enemy come running to where it stands. Bosses come by themselves.
class EnemySpawner final : public IEnemySpawner {
 public:
  EnemyHealthEvent OnEnemyHealthUpdated;

  IEnemyController& GetEnemy(Model::HealthSaveData& health, std::int32_t id) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template enemyTemplate;
  Engine::Ref<Engine::SceneObject> spawnPoint;  // where he is first seen
  Engine::Ref<Engine::SceneObject> bossPoint;   // where bosses land
  Engine::Ref<EnemyController> currentEnemy;
};

}  // namespace Quenvale::Emberfield::ECS
