#include <cmath>

#include "entities/World.h"
#include "game/battle/attacks/AttackTiming.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ITowerUnitController.h"
#include "game/battle/world/SumOf.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// A hero who is ready before his last shot has left waits for it, and then attacks at once.
class TowerUnitsAttackSystem final : public Engine::System {
 public:
  explicit TowerUnitsAttackSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()),
        statisticManager(context.gameMediator.StatisticManager()) {}

  void Run(Engine::World& world) override {
    if (world.Filter<Enemy>().IsEmpty()) return;

    const float elapsed = timeManager.DeltaTime() * AttackSpeed(world);
    world.Filter<AutoAttack, TowerUnit>().Each(
        [&](Engine::Entity entity, AutoAttack& autoAttack, TowerUnit& unit) {
          if (autoAttack.Time >= 0) autoAttack.Time -= elapsed;
          if (autoAttack.Time >= 0 || world.Has<AttackAnimation>(entity)) return;
          autoAttack.Time = unit.Stats.AttackCooldown == 0 ? 1 : unit.Stats.AttackCooldown;
          Attack(world, entity, unit);
        });
  }

 private:
  void Attack(Engine::World& world, Engine::Entity entity, const TowerUnit& unit) {
    const double damage = std::nearbyint(unit.Stats.Attack * (1 + SumOf<TowerUnitsDamageModificator>(world)));
    world.Add<AttackAnimation>(entity, {
                                           .SlotId = unit.SlotId,
                                           .Time = unit.Provider->PlayAttackAnimation() * kShotMoment,
                                           .Damage = damage,
                                           .Source = unit.SlotId == kSummonSlot ? DamageSourceType::SkillSixth
                                                                                : DamageSourceType::Unit,
                                           .SpawnPosition = unit.Provider->Object().GetTransform().Position(),
                                           .ViewData = &unit.Provider->MissileViewData(),
                                       });
    statisticManager.AddAchievementData(Model::AchievementType::AllHeroesDamage, damage);
  }

  Model::TimeManager& timeManager;
  Model::StatisticManager& statisticManager;
};

const SystemBuilder towerUnitsAttackSystemBuilder = SystemBuilder::For<TowerUnitsAttackSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
