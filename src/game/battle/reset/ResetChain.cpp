#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Resets.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/IMissileController.h"
#include "game/battle/views/ITowerUnitController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"

// A prestige first resets the game's managers. These systems then clear what is left of the old run in the
// battle, all in one frame.
namespace Quenvale::Emberfield::ECS {
namespace {

bool IsReset(Engine::World& world) {
  return !world.Filter<PrestigeReset>().IsEmpty();
}

template <class Component>
void DeleteAll(Engine::World& world) {
  for (const Engine::Entity entity : world.Filter<Component>()) world.Delete(entity);
}

// The summoned hero needn't be removed here: ResetUnitsSystem removes all heroes.
class ResetAbilitiesSystem final : public Engine::System {
  void Run(Engine::World& world) override {
    if (!IsReset(world)) return;
    DeleteAll<Ability>(world);
    DeleteAll<AbilityCooldown>(world);
  }
};

class ResetAmuletSystem final : public Engine::System {
  void Run(Engine::World& world) override {
    if (IsReset(world)) DeleteAll<AmuletModificator>(world);
  }
};

class ResetBoostersSystem final : public Engine::System {
 public:
  explicit ResetBoostersSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    if (!IsReset(world)) return;
    world.Filter<Booster>().Each([&](Engine::Entity entity, Booster& booster) {
      if (booster.Data->Type == Model::BoosterType::SpeedUpTime) timeManager.SetTimeFactor(1);
      world.Delete(entity);
    });
  }

 private:
  Model::TimeManager& timeManager;
};

class ResetEnemySystem final : public Engine::System {
  void Run(Engine::World& world) override {
    if (!IsReset(world)) return;
    // Else the missing enemy would count as a beaten wave.
    world.Create(EnemyReseted{});
    world.Filter<Enemy>().Each([&](Engine::Entity entity, Enemy& enemy) {
      enemy.Provider->Destroy();
      world.Delete(entity);
    });
    ForgetDamage(world);
  }

 private:
  // Damage and missiles of the old heroes would kill the first enemies of the new run.
  static void ForgetDamage(Engine::World& world) {
    world.Filter<DamageAccumulator>().Each(
        [](Engine::Entity, DamageAccumulator& accumulator) { accumulator.Amount = 0; });
    world.Filter<Missile>().Each([&](Engine::Entity entity, Missile& missile) {
      Engine::Destroy(missile.Provider->Object());
      world.Delete(entity);
    });
  }
};

class ResetUnitsSystem final : public Engine::System {
  void Run(Engine::World& world) override {
    if (!IsReset(world)) return;
    world.Filter<TowerUnit>().Each([&](Engine::Entity entity, TowerUnit& unit) {
      unit.Provider->Destroy();
      world.Delete(entity);
    });
  }
};

// Without the old heroes and the amulet, the modificators have changed, which screens have to show.
class ResetEndSystem final : public Engine::System {
 public:
  explicit ResetEndSystem(const BattleContext& context) : towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    if (!IsReset(world)) return;
    DeleteAll<PrestigeReset>(world);
    towerManager.UpdateModificator.Raise();
  }

 private:
  Model::TowerManager& towerManager;
};

const SystemBuilder builders[] = {
    SystemBuilder::For<ResetAbilitiesSystem>(), SystemBuilder::For<ResetAmuletSystem>(),
    SystemBuilder::For<ResetBoostersSystem>(),  SystemBuilder::For<ResetEnemySystem>(),
    SystemBuilder::For<ResetUnitsSystem>(),     SystemBuilder::For<ResetEndSystem>(),
};

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
