#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Towers.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/timers/SkillTimes.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Skills run, then they cool down.
class AbilitiesTimersSystem final : public Engine::System {
 public:
  explicit AbilitiesTimersSystem(const BattleContext& context)
      : abilitiesManager(context.gameMediator.AbilitiesManager()),
        timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<Ability>().Each([&](Engine::Entity entity, Ability& ability) {
      const float duration = SkillDurationFactor(world, ability.Type);
      const auto seconds = CountDown(ability.Time, timeManager.DeltaTime() / duration, duration);
      if (ability.Time < 0) {
        End(world, entity, ability);
      } else if (seconds) {
        Tick(ability.Type, *seconds);
      }
    });

    world.Filter<AbilityCooldown>().Each([&](Engine::Entity entity, AbilityCooldown& cooldown) {
      const float speed = SkillCooldownSpeed(world, cooldown.Type);
      const auto seconds = CountDown(cooldown.Time, timeManager.DeltaTime() * speed);
      if (cooldown.Time < 0) {
        abilitiesManager.EndCooldown(cooldown.Type);
        world.Delete(entity);
      } else if (seconds) {
        Tick(cooldown.Type, *seconds);
      }
    });
  }

 private:
  void End(Engine::World& world, Engine::Entity entity, const Ability& ability) {
    world.Create(AbilityCooldown{ability.Type, ability.CooldownTime});
    abilitiesManager.StartCooldown(ability.Type);
    if (world.Has<SummonUnit>(entity)) abilitiesManager.DestroySummon();
    world.Delete(entity);
  }

  void Tick(Model::SkillType type, std::int64_t seconds) {
    abilitiesManager.UpdateAbilityTimer({static_cast<std::int32_t>(type), seconds});
  }

  Model::Abilities::AbilitiesManager& abilitiesManager;
  Model::TimeManager& timeManager;
};

const SystemBuilder abilitiesTimersSystemBuilder = SystemBuilder::For<AbilitiesTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
