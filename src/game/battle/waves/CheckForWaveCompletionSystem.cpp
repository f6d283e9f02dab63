#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Resets.h"
#include "game/battle/components/Waves.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// When the enemy is gone the player has beaten the wave, and the next one comes in the next frame.
class CheckForWaveCompletionSystem final : public Engine::System {
 public:
  explicit CheckForWaveCompletionSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()) {}

  void Run(Engine::World& world) override {
    for (const Engine::Entity last : world.Filter<WaveCompleted>()) world.Remove<WaveCompleted>(last);
    // If the enemy couldn't be created, WaveStarted is still there, and CreateEnemiesSystem tries again.
    if (world.Filter<Enemy>().IsEmpty() && world.Filter<WaveStarted>().IsEmpty()) {
      // An enemy whom a prestige removed was not beaten.
      const bool isBeaten = world.Filter<EnemyReseted>().IsEmpty();
      if (isBeaten) battleManager.CompleteWave(battleManager.IsBossFled(), -1);
      world.Create(WaveCompleted{}, CreateWaveRequest{});
    }
    for (const Engine::Entity reset : world.Filter<EnemyReseted>()) world.Delete(reset);
  }

 private:
  Model::Battle::BattleManager& battleManager;
};

const SystemBuilder checkForWaveCompletionSystemBuilder = SystemBuilder::For<CheckForWaveCompletionSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
