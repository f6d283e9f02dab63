#include "game/battle/views/EnemySpawner.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<EnemySpawner> enemySpawnerType;

constexpr float kComingTime = 0.3f;

}  // namespace

IEnemyController& EnemySpawner::GetEnemy(Model::HealthSaveData&, std::int32_t id) {
  Model::IGameMediator& game = TheGame();
  auto& battle = game.BattleManager();
  const Model::EnemyData& data = game.Configuration().GetConfig<Model::EnemyConfig>()->Get(id);

  if (currentEnemy) Engine::Destroy(currentEnemy->Object());
  Engine::SceneObject& made = enemyTemplate.Create(Object());
  currentEnemy = made.Get<EnemyController>();
  if (battle.IsNowBossWave()) {
    const Engine::Vector3 position = bossPoint->GetTransform().Position();
    made.GetTransform().SetPosition(position);
    currentEnemy->Init(data.viewData, position, OnEnemyHealthUpdated, battle.StageNumber());
  } else {
    const Engine::Vector3 position = Object().GetTransform().Position();
    made.GetTransform().SetPosition(spawnPoint->GetTransform().Position());
    Engine::Animate(*this).Move(made, position, kComingTime).With(Engine::Ease::OutExpo);
    currentEnemy->Init(data.viewData, position, OnEnemyHealthUpdated);
  }
  battle.Enemy().Id = id;
  return *currentEnemy;
}

void EnemySpawner::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, enemyTemplate, spawnPoint, bossPoint);
}

}  // namespace Quenvale::Emberfield::ECS
