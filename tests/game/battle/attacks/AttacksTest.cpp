#include "game/battle/BattleTest.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Towers.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class AttacksTest : public BattleTest {
 protected:
  AttacksTest() {
    managers.StartAll();
    Use({"TowerUnitsAttackSystem", "ModulesAttackSystem"});
  }
  Engine::Entity AddHero(std::int32_t slot, AttackStats stats, float time = 0) {
    return world.Create(AutoAttack{time},
                        TowerUnit{.SlotId = slot, .Provider = AddView<TestUnit>(), .Stats = stats});
  }
  Engine::Entity AddModule(AttackStats stats, float time = 0) {
    return world.Create(
        AutoAttack{time},
        Module{.Data = &managers.tower.GetModule(2), .Provider = AddView<TestModule>(), .Stats = stats});
  }
  float TimeOf(Engine::Entity entity) { return world.Get<AutoAttack>(entity).Time; }

  Model::TestManagers managers{mediator};
};

TEST_F(AttacksTest, NobodyGetsReadyWithoutAnEnemy) {
  const Engine::Entity hero = AddHero(1, {1, 2}, 0.05f);
  const Engine::Entity module = AddModule({1, 2}, 0.05f);
  Frames(10);
  EXPECT_EQ(TimeOf(hero), 0.05f);
  EXPECT_EQ(TimeOf(module), 0.05f);
  world.Create(Enemy{});
  Frame();
  EXPECT_EQ(Count<AttackAnimation>(), 2u);
}

TEST_F(AttacksTest, AHeroKeepsAnAttackThatComesTooEarlyAndAModuleLosesIt) {
  world.Create(Enemy{});
  const Engine::Entity hero = AddHero(1, {1, 3}, -0.1f);
  const Engine::Entity module = AddModule({1, 3}, -0.1f);
  for (const Engine::Entity entity : {hero, module}) world.Add<AttackAnimation>(entity, {.Damage = 77});
  Frames(3);
  EXPECT_EQ(TimeOf(hero), -0.1f);
  EXPECT_FLOAT_EQ(TimeOf(module), 2.8f);

  for (const Engine::Entity entity : {hero, module}) world.Remove<AttackAnimation>(entity);
  Frame();
  EXPECT_EQ(TimeOf(hero), 3);
  EXPECT_EQ(world.Get<AttackAnimation>(hero).Damage, 1);
  EXPECT_FALSE(world.Has<AttackAnimation>(module));
}

TEST_F(AttacksTest, ModificatorsMakeTheNextAttackComeEarlier) {
  world.Create(Enemy{});
  const struct {
    std::vector<double> modificators;
    float cooldown;
    int frames;  // of 0.1 s, until the next attack
  } cases[] = {
      {{}, 3, 30}, {{0.25, 0.25}, 3, 20}, {{-1.5}, 3, 30}, {{-0.75, -0.25}, 3, 30}, {{}, 0, 10}, {{1}, 0, 5},
  };
  for (const auto& one : cases) {
    std::vector<Engine::Entity> entities;
    for (const double value : one.modificators)
      entities.push_back(world.Create(AttackSpeedModificator{value}));
    const Engine::Entity hero = AddHero(1, {1, one.cooldown});
    Frame();
    world.Remove<AttackAnimation>(hero);
    int frames = 0;
    for (; frames < 99 && !world.Has<AttackAnimation>(hero); ++frames) Frame();
    EXPECT_NEAR(frames, one.frames, 1) << one.cooldown << " s, " << testing::PrintToString(one.modificators);
    world.Delete(hero);
    for (const Engine::Entity entity : entities) world.Delete(entity);
  }
}

TEST_F(AttacksTest, AShotCarriesWhatItsShooterDeals) {
  world.Create(Enemy{});
  managers.tower.GetUnit(0).Level = 10;  // deals 1000
  world.Create(TowerUnitsDamageModificator{0.5});
  const struct {
    Engine::Entity entity;
    DamageSourceType source;
    std::int32_t slot;
    double damage;
  } cases[] = {
      {AddHero(3, {5, 1}), DamageSourceType::Unit, 3, 8},  // rounded from 7.5
      {AddHero(8, {100, 1}), DamageSourceType::SkillSixth, 8, 150},
      {AddModule({0.2505, 1}), DamageSourceType::Module, 2, 250},  // halves go to the even number
  };
  Frame();
  for (const auto& one : cases) {
    const auto& attack = world.Get<AttackAnimation>(one.entity);
    EXPECT_EQ(attack.Source, one.source);
    EXPECT_EQ(attack.SlotId, one.slot);
    EXPECT_EQ(attack.Damage, one.damage);
    EXPECT_FLOAT_EQ(attack.Time, 0.4f);
    EXPECT_TRUE(attack.ViewData);
  }
  EXPECT_EQ(managers.statistics.GetAhievementData(Model::AchievementType::AllHeroesDamage), 158);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
