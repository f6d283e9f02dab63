#include "game/battle/BattleTest.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Resets.h"
#include "game/battle/components/Towers.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/time/TimeManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

TEST_F(BattleTest, ThePrestigeClearsTheOldRunInOneFrame) {
  Model::TimeManager timeManager(mediator);
  mediator.timeManager = &timeManager;
  timeManager.SetTimeFactor(2);
  Model::TowerManager tower(mediator);
  mediator.towerManager = &tower;
  int updates = 0;
  tower.UpdateModificator.Add(tower, [&] { ++updates; });
  Use({"ResetAbilitiesSystem", "ResetAmuletSystem", "ResetBoostersSystem", "ResetEnemySystem",
       "ResetUnitsSystem", "ResetEndSystem"});

  auto& enemy = AddView<TestEnemy>();
  auto& summoned = AddView<TestUnit>();
  auto& missile = AddView<TestMissile>();
  world.Create(Ability{}, TapModuleDamageMultiplier{1});
  world.Create(Ability{}, SummonUnit{});
  world.Create(AbilityCooldown{});
  world.Create(AmuletModificator{}, CritChanceModificator{1});
  world.Create(Booster{
      std::make_shared<Model::BoosterSaveData>(Model::BoosterSaveData{Model::BoosterType::SpeedUpTime, 9})});
  world.Create(Enemy{.Provider = enemy}, DeathAnimation{1});
  world.Create(TowerUnit{.Provider = AddView<TestUnit>()});
  world.Create(TowerUnit{.Provider = summoned}, SummonUnit{});
  world.Create(Missile{.Provider = missile});
  world.Create(DamageAccumulator{100});
  world.Create(MegaBoost{});
  world.Create(RelicModificator{}, TotalDamageModificator{1});
  Frame();
  EXPECT_EQ(Count<TowerUnit>(), 2u) << "nobody prestiged";
  EXPECT_EQ(updates, 0);

  world.Create(PrestigeReset{});
  Frame();
  EXPECT_EQ(Count<Ability>() + Count<AbilityCooldown>() + Count<AmuletModificator>() + Count<Booster>() +
                Count<Enemy>() + Count<TowerUnit>() + Count<PrestigeReset>(),
            0u);
  EXPECT_EQ(updates, 1) << "screens show what still counts";
  EXPECT_EQ(Count<CritChanceModificator>() + Count<TapModuleDamageMultiplier>(), 0u);
  EXPECT_TRUE(enemy.IsDestroyed());
  EXPECT_TRUE(summoned.IsDestroyed());
  EXPECT_TRUE(missile.IsDestroyed());
  EXPECT_EQ(Count<Missile>(), 0u);
  EXPECT_EQ(Find<DamageAccumulator>()->Amount, 0) << "it is not for the enemies of the new run";
  EXPECT_EQ(timeManager.TimeFactor(), 1);
  EXPECT_EQ(Count<EnemyReseted>(), 1u);
  EXPECT_EQ(Count<MegaBoost>() + Count<RelicModificator>(), 2u) << "these outlive the run";
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
