#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/battle/timers/Countdown.h"
#include "game/battle/world/SumOf.h"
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
      const float duration = DurationOf(world, ability.Type);
      const auto seconds = CountDown(ability.Time, timeManager.DeltaTime() / duration, duration);
      if (ability.Time < 0) {
        End(world, entity, ability);
      } else if (seconds) {
        Tick(ability.Type, *seconds);
      }
    });

    world.Filter<AbilityCooldown>().Each([&](Engine::Entity entity, AbilityCooldown& cooldown) {
      const float speed = CooldownSpeedOf(world, cooldown.Type);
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

  static float DurationOf(Engine::World& world, Model::SkillType type) {
    return 1 + SumFor(world, &SkillDurationModificator::Type, type);
  }

  static float CooldownSpeedOf(Engine::World& world, Model::SkillType type) {
    const float ofThis = SumFor(world, &SkillCooldownModificator::SkillType, type);
    const float ofAll = SumFor(world, &SkillCooldownModificator::SkillType, Model::SkillType::None);
    return 1 + (ofThis + ofAll) / 100;
  }

  Model::Abilities::AbilitiesManager& abilitiesManager;
  Model::TimeManager& timeManager;
};

const SystemBuilder builder = SystemBuilder::For<AbilitiesTimersSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
