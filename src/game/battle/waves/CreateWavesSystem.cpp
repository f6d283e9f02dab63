#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Waves.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Starts one wave, however many requests a frame has, and removes the old enemy.
class CreateWavesSystem final : public Engine::System {
 public:
  void Run(Engine::World& world) override {
    if (world.Filter<CreateWaveRequest>().IsEmpty()) return;
    for (const Engine::Entity enemy : world.Filter<Enemy>()) world.Add<Destroy>(enemy);
    for (const Engine::Entity stage : world.Filter<Wave>()) world.Remove<Wave>(stage);
    for (const Engine::Entity stage : world.Filter<Stage>()) {
      world.Add<Wave>(stage);
      world.Add<WaveStarted>(stage);
    }
    for (const Engine::Entity request : world.Filter<CreateWaveRequest>()) {
      world.Remove<CreateWaveRequest>(request);
    }
  }
};

const SystemBuilder createWavesSystemBuilder = SystemBuilder::For<CreateWavesSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
