#include <utility>

#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Waves.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Creates the enemy whom the BattleManager has chosen for the wave.
class CreateEnemiesSystem final : public Engine::System {
 public:
  explicit CreateEnemiesSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()), spawnService(context.spawnService) {}

  void Run(Engine::World& world) override {
    for (const Engine::Entity stage : world.Filter<WaveStarted>()) {
      // An enemy who was killed before the player left the game stays dead, and his wave counts as beaten.
      if (!battleManager.Enemy().Health.IsDead()) CreateEnemy(world, battleManager.Enemy());
      world.Remove<WaveStarted>(stage);
    }
  }

 private:
  void CreateEnemy(Engine::World& world, Model::EnemySaveData& enemy) {
    IEnemyController& view = spawnService.SpawnEnemy(enemy.Health, enemy.Id);
    // If this leaves no health, the enemy dies in the same frame.
    enemy.Health.Hp -= TakeAccumulatedDamage(world);
    world.Create(Enemy{view, &enemy}, Health{&enemy.Health}, AnimMultiplier{});
    view.UpdateHealth(enemy.Health, false, true);
  }

  static double TakeAccumulatedDamage(Engine::World& world) {
    double damage = 0;
    world.Filter<DamageAccumulator>().Each([&](Engine::Entity, DamageAccumulator& accumulator) {
      damage += std::exchange(accumulator.Amount, 0);
    });
    return damage;
  }

  Model::Battle::BattleManager& battleManager;
  SpawnService& spawnService;
};

const SystemBuilder createEnemiesSystemBuilder = SystemBuilder::For<CreateEnemiesSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
