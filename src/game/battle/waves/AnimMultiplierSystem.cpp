#include <algorithm>

#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// How much faster an enemy dies `seconds` after the last death. While one is dying, `seconds` is 0.
float MultiplierAfter(float seconds) {
  constexpr float kSlowest = 2;
  constexpr float kFastest = 35;
  if (seconds == 0) return kSlowest;
  if (seconds <= 0.325f) return kFastest;
  return std::max(kSlowest, (2.275f - seconds) * 1.575f);
}

// Enemies who are killed quickly also die quickly, so that a strong player needn't wait for them.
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
