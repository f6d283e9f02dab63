#include "game/battle/views/EnemySpawner.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<EnemySpawner> type;

constexpr float kComingTime = 0.3f;

}  // namespace

IEnemyController& EnemySpawner::GetEnemy(Model::HealthSaveData&, std::int32_t id) {
  Model::IGameMediator& game = TheGame();
  const Model::EnemyData& data = game.Configuration().GetConfig<Model::EnemyConfig>()->Get(id);

  if (currentEnemy) Engine::Destroy(currentEnemy->Object());
  Engine::SceneObject& made = enemyTemplate.Create(Object());
  const Engine::Vector3 position = Object().GetTransform().Position();
  made.GetTransform().SetPosition(spawnPoint->GetTransform().Position());
  Engine::Animate(*this).Move(made, position, kComingTime).With(Engine::Ease::OutExpo);

  currentEnemy = made.Get<EnemyController>();
  currentEnemy->Init(data.viewData, position, OnEnemyHealthUpdated);
  game.BattleManager().Enemy().Id = id;
  return *currentEnemy;
}

void EnemySpawner::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, enemyTemplate, spawnPoint);
}

}  // namespace Quenvale::Emberfield::ECS
