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

// Brings the enemy whom the battle manager has drawn for the wave, with the health that he is saved with.
class CreateEnemiesSystem final : public Engine::System {
 public:
  explicit CreateEnemiesSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()), spawnService(context.spawnService) {}

  void Run(Engine::World& world) override {
    for (const Engine::Entity stage : world.Filter<WaveStarted>()) {
      // Whom the player killed and was paid for before he left stays dead, and his wave is beaten.
      if (!battleManager.Enemy().Health.IsDead()) CreateEnemy(world, battleManager.Enemy());
      world.Remove<WaveStarted>(stage);
    }
  }

 private:
  void CreateEnemy(Engine::World& world, Model::EnemySaveData& enemy) {
    IEnemyController& view = spawnService.SpawnEnemy(enemy.Health, enemy.Id);
    // Below 0 too: he then dies in this very frame.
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
