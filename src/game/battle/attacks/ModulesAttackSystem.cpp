#include <cmath>

#include "entities/World.h"
#include "game/battle/attacks/AttackTiming.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/IModuleController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Modules attack with a share of all heroes' damage. A module that is ready before its last shot has left
// skips an attack.
class ModulesAttackSystem final : public Engine::System {
 public:
  explicit ModulesAttackSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()), towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    if (world.Filter<Enemy>().IsEmpty()) return;

    const float elapsed = timeManager.DeltaTime() * AttackSpeed(world);
    world.Filter<AutoAttack, Module>().Each(
        [&](Engine::Entity entity, AutoAttack& autoAttack, Module& module) {
          autoAttack.Time -= elapsed;
          if (autoAttack.Time >= 0) return;
          autoAttack.Time = module.Stats.AttackCooldown;
          if (!world.Has<AttackAnimation>(entity)) Attack(world, entity, module);
        });
  }

 private:
  void Attack(Engine::World& world, Engine::Entity entity, const Module& module) {
    world.Add<AttackAnimation>(
        entity, {
                    .SlotId = module.Data->SlotId,
                    .Time = module.Provider->PlayAttackAnimation() * kShotMoment,
                    .Damage = std::nearbyint(module.Stats.Attack * towerManager.CalculateUnitsTotalDamage()),
                    .Source = DamageSourceType::Module,
                    .SpawnPosition = module.Provider->Object().GetTransform().Position(),
                    .ViewData = &module.Provider->ViewData().missile,
                });
  }

  Model::TimeManager& timeManager;
  Model::TowerManager& towerManager;
};

const SystemBuilder modulesAttackSystemBuilder = SystemBuilder::For<ModulesAttackSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
