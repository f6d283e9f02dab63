#pragma once

#include "game/battle/views/EnemyController.h"
#include "game/battle/views/IEnemySpawner.h"

namespace Quenvale::Emberfield::ECS {

// Creates the next enemy, who runs from spawnPoint to this object. Bosses land at bossPoint.
class EnemySpawner final : public IEnemySpawner {
 public:
  EnemyHealthEvent OnEnemyHealthUpdated;

  IEnemyController& GetEnemy(Model::HealthSaveData& health, std::int32_t id) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template enemyTemplate;
  Engine::Ref<Engine::SceneObject> spawnPoint;
  Engine::Ref<Engine::SceneObject> bossPoint;
  Engine::Ref<EnemyController> currentEnemy;
};

}  // namespace Quenvale::Emberfield::ECS
