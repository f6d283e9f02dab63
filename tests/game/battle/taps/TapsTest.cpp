#include "application/Random.h"
#include "game/battle/BattleTest.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Taps.h"
#include "game/battle/components/Towers.h"
#include "game/model/TestManagers.h"
#include "game/model/configuration/AbilitiesConfig.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// A tap module that deals 5 and charges every fourth tap.
class TapsTest : public BattleTest {
 protected:
  TapsTest() {
    managers.StartAll();
    managers.tower.GetTapModule().Level = 5;
    world.Create(TapModule{.Provider = tapModule});
  }
  void AddEnemy() {
    auto& view = AddView<TestEnemy>();
    view.position = {100, 200};
    view.viewData.targetOffset = {0, 50, 1};
    world.Create(Enemy{.Provider = view});
  }

  Model::TestManagers managers{mediator, R"({ "data": {
    "tap_charge_percent": 0.25, "base_tap_crit_chance": 0.1, "tap_crit_bonus": 2,
    "tap_config": { "base_tap_damage": 1 },
    "enemies": { "boss_wave_period": 5, "progression": [{}] } }, "collections": {} })"};
  TestTapModule& tapModule = AddView<TestTapModule>();
};

TEST_F(TapsTest, EveryFourthTapIsCharged) {
  Use({"ChargeTapSystem"});
  std::vector<Model::AudioClip> played;
  managers.sounds.OnPlaySound.Add(managers.sounds, [&](Model::AudioClip clip) { played.push_back(clip); });
  std::vector<bool> charged;
  for (int i = 0; i < 5; ++i) {
    const Engine::Entity tap = world.Create(Tap{});
    Frame();
    charged.push_back(world.Get<Tap>(tap).IsCharged);
    world.Delete(tap);
  }
  EXPECT_EQ(charged, (std::vector{false, false, false, true, false}));
  EXPECT_EQ(played, std::vector<Model::AudioClip>{"big"});
}

TEST_F(TapsTest, RoundsAfterTheCriticalFactorAndAfterTheSkill) {
  Use({"TapSystem"});
  AddEnemy();
  const struct {
    const char* what;
    std::int32_t damage;
    double critChance, random, critFactor, skillBonus;
    double expected;
    bool isCritical;
  } cases[] = {
      {"no chance", 5, 0, 0, 1.5, 0, 5, false},
      {"a certain hit, but for the highest number", 5, 1, 1, 1.5, 0, 5, false},
      {"7.5 becomes 8", 5, 1, 0.99, 1.5, 0, 8, true},
      {"... and half as much again", 5, 1, 0.99, 1.5, 0.5, 12, true},
      {"4.5 becomes 4", 3, 1, 0.99, 1.5, 0, 4, true},
      {"no factor is the factor 1", 5, 0.5, 0.4, 0, 0, 5, true},
  };
  for (const auto& one : cases) {
    managers.tower.GetTapModule().Level = one.damage;
    Engine::The<Engine::Random>().Queue(one.random);
    const Engine::Entity source =
        world.Create(CritChanceModificator{one.critChance}, CritDamageModificator{one.critFactor},
                     TapModuleDamageMultiplier{one.skillBonus});
    world.Create(Tap{});
    Frame();
    const auto* request = Find<AttackRequest>();
    ASSERT_TRUE(request) << one.what;
    EXPECT_EQ(request->Damage, one.expected) << one.what;
    EXPECT_EQ(request->IsCritical, one.isCritical) << one.what;
    world.Delete(world.Filter<AttackRequest>().FindFirst());
    world.Delete(source);
  }
}

TEST_F(TapsTest, ShootsTheChargedMissileBeforeThatOfTheSkill) {
  Use({"TapSystem"});
  AddEnemy();
  tapModule.viewData.chargedMissile.emplace();
  const Model::AbilityEffect strike;
  const auto look = [&](bool isCharged) {
    world.Create(Tap{.IsCharged = isCharged});
    Frame();
    const auto* used = Find<AttackRequest>()->ViewData;
    world.Delete(world.Filter<AttackRequest>().FindFirst());
    return used;
  };
  EXPECT_EQ(look(false), &tapModule.viewData.missile);
  world.Create(Ability{.Type = Model::SkillType::DeathStrike2, .Effect = &strike});
  EXPECT_EQ(look(false), &strike.missileViewData);
  EXPECT_EQ(look(true), &*tapModule.viewData.chargedMissile);
}

TEST_F(TapsTest, WaitsForAnEnemyAndIsChargedMeanwhile) {
  Use({"CreateBaseCritSystem", "PlayTapAttackAnimationSystem", "ChargeTapSystem", "TapSystem"});
  EXPECT_EQ(Find<CritDamageModificator>()->Value, 2);
  world.Create(Tap{.Position = {7, 8}});
  Frames(3);
  EXPECT_EQ(Count<Tap>(), 1u);
  EXPECT_EQ(Count<AttackRequest>(), 0u);
  EXPECT_EQ(Find<LastTap>()->Position, Engine::Vector3());

  AddEnemy();
  Frame();
  EXPECT_EQ(Count<Tap>(), 0u);
  EXPECT_EQ(tapModule.attacks, 4);
  ASSERT_EQ(Count<AttackRequest>(), 1u);
  EXPECT_TRUE(Find<AttackRequest>()->IsCharged);
  EXPECT_EQ(Find<AttackRequest>()->Position, Engine::Vector3(100, 250, 1));
  EXPECT_EQ(Find<LastTap>()->Position, Engine::Vector3(7, 8));
  EXPECT_EQ(managers.statistics.GetAhievementData(Model::AchievementType::TapsCount), 1);
}

TEST_F(TapsTest, TheBoosterTapsAgainOnlyWhenItsLastTapIsGone) {
  Use({"AutoTapBoosterSystem", "TapSystem"});
  world.Create(AutoTap{.Period = 0.25f});
  Frames(2);
  EXPECT_EQ(Count<Tap>(), 0u);
  Frames(10);
  ASSERT_EQ(Count<Tap>(), 1u);
  EXPECT_EQ(Find<Tap>()->Position, Engine::Vector3(540, 1280));

  AddEnemy();
  Frame();
  EXPECT_EQ(Count<AttackRequest>(), 1u);
  Frame();
  EXPECT_EQ(Count<AttackRequest>(), 2u) << "the tap that waited for the first one";
  Frame();
  EXPECT_EQ(Count<AttackRequest>(), 2u);
  EXPECT_EQ(Count<AutoTap>(), 1u);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
