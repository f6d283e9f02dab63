#include "entities/World.h"
#include "game/battle/components/Waves.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class CreateStageSystem final : public Engine::System {
 public:
  explicit CreateStageSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()) {}

  void Run(Engine::World& world) override {
    if (world.Filter<Stage>().IsEmpty()) world.Create(Stage{&battleManager.Stage()}, CreateWaveRequest{});
  }

 private:
  Model::Battle::BattleManager& battleManager;
};

const SystemBuilder createStageSystemBuilder = SystemBuilder::For<CreateStageSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
