#include "application/Application.h"
#include "entities/World.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Taps.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/time/TimeManager.h"
#include "pictures/Screen.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Taps for the player as long as he has the booster for it.
class AutoTapBoosterSystem final : public Engine::System {
 public:
  explicit AutoTapBoosterSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()) {}

  void Init(Engine::World&) override {
    const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
    autoTapPosition = {screen.x * 0.5f, 2 * screen.y / 3};
  }

  void Run(Engine::World& world) override {
    world.Filter<AutoTap>().Each([&](Engine::Entity entity, AutoTap& autoTap) {
      autoTap.Time += timeManager.DeltaTime();
      // While the last tap still waits for an enemy, the next one waits too.
      if (autoTap.Time <= autoTap.Period || world.Has<Tap>(entity)) return;
      autoTap.Time = 0;
      world.Add<Tap>(entity, {.Position = autoTapPosition});
    });
  }

 private:
  Model::TimeManager& timeManager;
  Engine::Vector3 autoTapPosition;  // in pixels of the screen
};

const SystemBuilder autoTapBoosterSystemBuilder = SystemBuilder::For<AutoTapBoosterSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
