#include "game/battle/BattleTest.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Modificators.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

TEST_F(BattleTest, EachHitIsMadeStrongerByWhatIsMeantForIt) {
  Model::TestManagers managers(mediator, R"({ "data": { "tap_charge_multiplier": 3,
      "enemies": { "boss_wave_period": 5, "progression": [{}] } }, "collections": {} })");
  managers.artefacts.ReadSave(Engine::Json::Parse(R"({ "artefacts": [{ "unit_slot_id": 3, "level": 1 }] })"));
  managers.StartAll();
  managers.tower.GetUnit(0).Level = 10;  // the heroes deal 1000
  Use({"ApplyDamageModificatorsSystem"});
  // Powers of two: each bonus shows in the sum. 512 is the total bonus, or that of the summoned hero.
  world.Create(TapDamageModificator{1});
  world.Create(UnitDamageModificator{3, 2}, DamageToBossesModificator{4}, DamageToNotBossesModificator{8});
  world.Create(DamageFromUnitsModificator{16}, DamageFromModulesModificator{32},
               ModuleDamageModificator{2, 64});
  world.Create(SkillDamageModificator{128, Model::SkillType::SuperStrike1}, TotalDamageModificator{256});
  world.Create(SkillDamageModificator{512, Model::SkillType::Summon6}, TotalDamageModificator{256});
  world.Create(UnitDamageModificator{4, 9999}, ModuleDamageModificator{3, 9999});
  world.Create(TapDamageFromUnitsDamageModificator{0.5f}, ChargedTapDamageModificator{1});
  const struct {
    const char* what;
    Damage damage;
    std::int32_t wave;
    double expected;
  } cases[] = {
      {"tap", {.Amount = 10, .Source = DamageSourceType::Tap}, 1, 10 * (1 + 1 + 8 + 512) + 500},
      {"charged tap",
       {.Amount = 10, .Source = DamageSourceType::Tap, .IsCharged = true},
       1,
       4 * (10 * (1 + 1 + 8 + 512) + 500)},
      {"tap on a boss", {.Amount = 10, .Source = DamageSourceType::Tap}, 5, 10 * (1 + 1 + 4 + 512) + 500},
      {"hero",
       {.Amount = 10, .Source = DamageSourceType::Unit, .SlotId = 3},
       1,
       10 * (1 + 2 + 8 + 16 + 512 + 0.5)},
      {"module",
       {.Amount = 10, .Source = DamageSourceType::Module, .SlotId = 2},
       1,
       10 * (1 + 8 + 32 + 64 + 512)},
      {"first skill", {.Amount = 10, .Source = DamageSourceType::SkillFirst}, 1, 10 * (1 + 8 + 128 + 512)},
      {"summoned hero",
       {.Amount = 10, .Source = DamageSourceType::SkillSixth, .SlotId = 8},
       5,
       10 * (512 + 0.5)},
  };
  for (const auto& one : cases) {
    managers.battle.Stage().WaveNumber = one.wave;
    const Engine::Entity hit = world.Create(one.damage);
    Frame();
    EXPECT_EQ(world.Get<Damage>(hit).Amount, one.expected) << one.what;
    world.Delete(hit);
  }
}

TEST_F(BattleTest, HitsWithoutAnEnemyAreKeptForTheNext) {
  Use({"ApplyDamageSystem"});
  const Damage tap{
      .Amount = 30, .Source = DamageSourceType::Tap, .IsVisible = true, .MegaBoostModificator = 2};
  const Damage shot{.Amount = 5, .Source = DamageSourceType::Unit, .MegaBoostModificator = 1};
  auto& dying = AddView<TestEnemy>();
  world.Create(Enemy{.Provider = dying});
  world.Create(tap);
  world.Create(shot);
  Frame();
  EXPECT_EQ(Find<DamageAccumulator>()->Amount, 65);
  EXPECT_TRUE(dying.updates.empty());

  auto& view = AddView<TestEnemy>();
  Model::HealthSaveData health{.Hp = 50, .MaxHp = 50};
  world.Create(Enemy{.Provider = view}, Health{&health});
  world.Create(tap);
  world.Create(shot);
  Frame();
  EXPECT_EQ(health.Hp, -15);
  ASSERT_EQ(view.updates.size(), 2u);
  EXPECT_TRUE(view.updates[0].isNewEnemy && view.updates[0].isAnimated);
  EXPECT_FALSE(view.updates[1].isNewEnemy || view.updates[1].isAnimated);
  EXPECT_EQ(view.shownDamage, std::vector<double>{60});
  EXPECT_EQ(Find<DamageAccumulator>()->Amount, 65);
  EXPECT_EQ(Count<Damage>(), 0u);
}

TEST_F(BattleTest, AHitOnTheEnemyWhoIsJustReplacedIsDealtOnce) {
  Use({"ApplyDamageSystem"});
  Model::HealthSaveData health{.Hp = 50, .MaxHp = 50};
  const Damage tap{
      .Amount = 10, .Source = DamageSourceType::Tap, .IsVisible = true, .MegaBoostModificator = 1};
  const Engine::Entity replaced = world.Create(Enemy{}, Health{&health}, Destroy{});
  auto& view = AddView<TestEnemy>();
  world.Create(Enemy{.Provider = view}, Health{&health});
  world.Create(tap);
  Frame();
  EXPECT_EQ(view.shownDamage, std::vector<double>{10});

  // The hit counts even if no view can show it.
  view.Destroy();
  world.Remove<Destroy>(replaced);
  world.Create(tap);
  Frames(3);
  EXPECT_EQ(health.Hp, 30);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
