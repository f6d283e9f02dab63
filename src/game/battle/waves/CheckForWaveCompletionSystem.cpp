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
    // An enemy who could not come was not beaten either; he is tried again.
    if (world.Filter<Enemy>().IsEmpty() && world.Filter<WaveStarted>().IsEmpty()) {
      // An enemy who went with a prestige was not beaten.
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
