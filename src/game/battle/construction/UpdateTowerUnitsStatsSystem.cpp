#include "entities/World.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// A hero's attack depends on his level. The summoned hero's attack is the sum of all heroes' damage.
class UpdateTowerUnitsStatsSystem final : public Engine::System {
 public:
  explicit UpdateTowerUnitsStatsSystem(const BattleContext& context)
      : towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<UpdateStats, TowerUnit>().Each(
        [&](Engine::Entity entity, UpdateStats& request, TowerUnit& unit) {
          const Model::UnitData& data = towerManager.GetUnitData(request.Id);
          const bool isSummoned = world.Has<SummonUnit>(entity);
          unit.Stats = {.Attack = isSummoned ? towerManager.CalculateUnitsTotalDamage()
                                             : data.GetUnitAttack(request.Level),
                        .AttackCooldown = data.attackCooldown};
          world.Remove<UpdateStats>(entity);
        });
  }

 private:
  Model::TowerManager& towerManager;
};

const SystemBuilder updateTowerUnitsStatsSystemBuilder = SystemBuilder::For<UpdateTowerUnitsStatsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
