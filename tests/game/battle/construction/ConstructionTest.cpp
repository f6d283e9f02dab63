#include "game/battle/TestSpawners.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class ConstructionTest : public BattleTest {
 protected:
  ConstructionTest() {
    using enum Model::ModificatorType;
    managers.modulesConfig.modules[1].abilitiesData = {
        {1, TapDamage, 0.1f, ""}, {2, CritChance, 0.2f, ""}, {3, GoldOnline, 1.3f, ""}};
    managers.StartAll();
    AddView<TestTowerSpawner>();
  }
  // Starts the battle with what was bought so far.
  void Begin() {
    Use({"CreateTowerSystem", "UpdateModulesStatsSystem", "UpdateModulesAbilitiesSystem",
         "CreateTowerUnitsSystem", "CreateTowerModuleSystem", "UpdateTowerUnitsStatsSystem",
         "UpdateTowerUnitsAbilitiesSystem", "UpdateTowerUnitsViewSystem"});
    managers.battle.SetWorld(&world);
  }

  Model::TestManagers managers{mediator};
  Model::TowerManager& tower = managers.tower;
};

TEST_F(ConstructionTest, TheTowerStandsAsItWasSaved) {
  tower.UpgradeUnit(0, 3);
  tower.UpgradeModule(2, 4);
  Begin();
  EXPECT_EQ(Count<Tower>(), 1u);
  EXPECT_EQ(Count<TapModule>(), 1u);
  EXPECT_EQ(Count<TowerUnitSlot>(), 9u);
  ASSERT_EQ(Count<Module>(), 1u) << "the others are not active";
  EXPECT_EQ(Find<Module>()->Data, &tower.GetModule(1));
  using enum Model::ModificatorType;
  EXPECT_EQ(Find<UpdateModificator>()->Types, (std::vector{TapDamage, CritChance, GoldOnline}));
  EXPECT_EQ(Find<UpdateModificator>()->Values, (std::vector{0.4f, 0.8f, 5.2f})) << "at level 4";

  Frame();
  ASSERT_EQ(Count<TowerUnit>(), 1u) << "the others are not hired";
  EXPECT_EQ(Find<TowerUnit>()->Stats.Attack, 300);
  EXPECT_EQ(Find<TowerUnit>()->Stats.AttackCooldown, 2);
  EXPECT_FLOAT_EQ(Find<Module>()->Stats.Attack, 0.2f);
  EXPECT_EQ(Count<AutoAttack>(), 2u);
  EXPECT_EQ(Count<UpdateStats>() + Count<CreateUnit>() + Count<UpdateView>(), 0u);
}

TEST_F(ConstructionTest, AModuleComesWhenItIsBoughtAndGoesWithThePrestige) {
  Begin();
  tower.UpgradeModule(2, 1);
  tower.ApproveSpawnModule();
  Frame();
  ASSERT_EQ(Count<Module>(), 1u);
  EXPECT_EQ(Find<UpdateModificator>()->Types.size(), 3u);
  EXPECT_EQ(Find<Module>()->Stats.Attack, 0);
  Frame();
  EXPECT_FLOAT_EQ(Find<Module>()->Stats.Attack, 0.2f);

  const Engine::Ref<IModuleController> view = Find<Module>()->Provider;
  tower.ResetState();
  Frame();
  EXPECT_EQ(Count<Module>() + Count<ModuleSlot>(), 0u);
  EXPECT_FALSE(view);
}

TEST_F(ConstructionTest, TheSummonedHeroIsAsStrongAsAllTogetherUntilHeGoes) {
  tower.UpgradeUnit(0, 3);
  tower.UpgradeUnit(1, 2);
  Begin();
  Frame();
  auto& effect = AddView<TestEffect>();
  tower.SpawnSummonUnit(effect, 8);
  Frame();
  ASSERT_EQ(Count<SummonUnit>(), 1u);
  const auto& summoned = world.Get<TowerUnit>(world.Filter<SummonUnit>().FindFirst());
  EXPECT_EQ(summoned.SlotId, 8);
  EXPECT_EQ(summoned.Stats.Attack, 500);

  const Engine::Ref<ITowerUnitController> view = summoned.Provider;
  tower.DestroySummnoUnit(effect);
  Frame();
  EXPECT_EQ(Count<TowerUnit>(), 2u);
  EXPECT_FALSE(view);
}

TEST_F(ConstructionTest, AHeroIsOfferedToEvolveOnceWhenHeIsHiredAndWhenTheBattleBegins) {
  tower.UpgradeUnit(0, 50);
  int offers = 0;
  tower.OnUnitEvolve.Add(tower, [&] { ++offers; });
  Begin();
  Frame();
  EXPECT_EQ(offers, 1) << "the player left before he chose";
  tower.UpgradeUnit(1, 50);
  tower.ApproveSpawnUnit();
  Frame();
  EXPECT_EQ(Count<TowerUnit>(), 2u);
  EXPECT_EQ(offers, 2);
}

TEST_F(ConstructionTest, OnlyTheHeroInThatPlaceChangesHisLooks) {
  Begin();
  auto& third = AddView<TestUnit>();
  auto& fourth = AddView<TestUnit>();
  world.Create(TowerUnit{.SlotId = 3, .Provider = third});
  world.Create(TowerUnit{.SlotId = 4, .Provider = fourth});
  world.Create(UpdateView{.SlotId = 3, .Skin = "2"});
  world.Create(UpdateView{.SlotId = 5, .Skin = "3"});
  Frame();
  EXPECT_EQ(third.skin, "2");
  EXPECT_EQ(fourth.skin, "");
  EXPECT_EQ(Count<UpdateView>(), 0u);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
