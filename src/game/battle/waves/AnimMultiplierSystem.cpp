#include <algorithm>

#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// How much faster an enemy dies who lived only for so many seconds. At 0 another one still dies.
float MultiplierAfter(float seconds) {
  constexpr float kSlowest = 2;
  constexpr float kFastest = 35;
  if (seconds == 0) return kSlowest;
  if (seconds <= 0.325f) return kFastest;
  return std::max(kSlowest, (2.275f - seconds) * 1.575f);
}

// Lets enemies die the faster, the faster they are killed, so that a strong player need not wait for them.
class AnimMultiplierSystem final : public Engine::System {
 public:
  explicit AnimMultiplierSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    const bool isDying = !world.Filter<DeathAnimation>().IsEmpty();
    timeBetweenDeaths = isDying ? 0 : timeBetweenDeaths + timeManager.DeltaTime();
    const float multiplier = MultiplierAfter(timeBetweenDeaths);
    world.Filter<AnimMultiplier>().Each(
        [&](Engine::Entity, AnimMultiplier& each) { each.Multiplier = multiplier; });
  }

 private:
  Model::TimeManager& timeManager;
  float timeBetweenDeaths = 0;  // seconds
};

const SystemBuilder animMultiplierSystemBuilder = SystemBuilder::For<AnimMultiplierSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
