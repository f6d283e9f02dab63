#include "entities/World.h"
#include "game/battle/components/Waves.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Restarts the stage if there is a StageFailed. Only tests create one: when a boss's time is over,
// BattleManager::FleeFromBoss restarts the stage.
class RestartStageSystem final : public Engine::System {
 public:
  explicit RestartStageSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()) {}

  void Run(Engine::World& world) override {
    for (const Engine::Entity failed : world.Filter<StageFailed>()) {
      battleManager.ResetStage(true);
      for (const Engine::Entity stage : world.Filter<Stage>()) world.Delete(stage);
      world.Remove<StageFailed>(failed);
    }
  }

 private:
  Model::Battle::BattleManager& battleManager;
};

const SystemBuilder restartStageSystemBuilder = SystemBuilder::For<RestartStageSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
