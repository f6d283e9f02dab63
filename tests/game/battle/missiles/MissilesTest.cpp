#include <array>
#include <cmath>

#include "game/battle/BattleTest.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/components/Taps.h"
#include "game/battle/missiles/PositionUtilities.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Engine::Vector2;
using Engine::Vector3;
using enum Model::MissileTrajectoryType;

class MissilesTest : public BattleTest {
 protected:
  MissilesTest() {
    managers.StartAll();
    Use({"CreateMissilesSystem", "UpdateMissilesPositionsSystem", "CheckMissilesHitTargetSystem"});
    world.Create(LastTap{{0, 0}});
  }

  Model::TestManagers managers{mediator};
  TestMissileSpawner& spawner = AddView<TestMissileSpawner>();
};

TEST_F(MissilesTest, AlwaysArriveAndNeverFlyPastTheirTarget) {
  const struct {
    const char* what;
    Model::MissileViewData look;
    AttackRequest attack;
    float seconds;  // of a frame
    int frames;
  } cases[] = {
      {"a straight way takes 20 frames", {.trajectoryType = Direct}, {.Position = {2000, 500}}, 0.01f, 20},
      {"whatever their length", {.trajectoryType = Direct}, {.Position = {-2000, 500}}, 10, 20},
      {"50 units are near enough", {.trajectoryType = Direct}, {.Position = {500, 0}}, 0.01f, 18},
      {"straight down", {.trajectoryType = Direct}, {.Position = {0, -2000}}, 0.01f, 20},
      {"thrown straight up",
       {.trajectoryType = Parabola, .parabolaAngle = 900},
       {.Position = {0, 2000}},
       0.01f,
       20},
      {"no way at all", {.trajectoryType = Parabola, .parabolaAngle = 900}, {}, 0.01f, 1},
      {"a point is 200 above", {.trajectoryType = Point, .offset = {0, 490}}, {.Position = {7, 7}}, 0.1f, 6},
      {"... also in a long frame", {.trajectoryType = Point, .offset = {0, 490}}, {.Position = {7, 7}}, 5, 1},
      {"a ray", {.trajectoryType = Ray, .offset = {9, 9}}, {.Position = {2000, 500}}, 0.01f, 2},
      {"a tap falls 300 units",
       {.trajectoryType = LightningZigZag},
       {.Source = DamageSourceType::Tap},
       0.02f,
       9},
      {"... also in a long frame",
       {.trajectoryType = LightningZigZag},
       {.Source = DamageSourceType::Tap},
       5,
       1},
      {"a tap of another look", {.trajectoryType = Direct}, {.Source = DamageSourceType::Tap}, 0.02f, 17},
      {"a hero's lightning", {.trajectoryType = LightningZigZag}, {.Position = {300, 0}}, 0.02f, 9},
      {"a charged tap hits at once",
       {.trajectoryType = Direct},
       {.Position = {2000, 500}, .Source = DamageSourceType::Tap, .IsCharged = true},
       0.01f,
       1},
  };
  for (const auto& one : cases) {
    // Game time is at most 0.1 s a frame, but it can be made to pass faster.
    managers.time.SetTimeFactor(std::max(one.seconds / 0.1f, 1.0f));
    AttackRequest attack = one.attack;
    attack.ViewData = &one.look;
    world.Create(attack);
    int frames = 0;
    for (; frames < 100 && Count<Damage>() == 0; ++frames) Frame(std::min(one.seconds, 0.1f));
    EXPECT_EQ(frames, one.frames) << one.what;
    EXPECT_EQ(Count<Missile>() + Count<AttackRequest>(), 0u) << one.what;
    EXPECT_FALSE(spawner.missiles.back()) << one.what;
    EXPECT_EQ(spawner.missiles.back()->hits, 1) << one.what;
    world.Delete(world.Filter<Damage>().FindFirst());
  }
}

TEST_F(MissilesTest, AParabolaRisesHalfWayToItsBend) {
  const Model::MissileViewData look{.trajectoryType = Parabola, .parabolaAngle = 100};
  world.Create(AttackRequest{.SpawnPoint = {0, 400, 5}, .Position = {1000, 0, 5}, .ViewData = &look});
  Frames(10);
  const Engine::Transform& view = *Find<Missile>()->ViewTransform;
  // The bend lies 450 above the middle: parabolaAngle + height / 4 + width / 4.
  EXPECT_NEAR(view.Position().x, 500, 0.1);
  EXPECT_NEAR(view.Position().y, 425, 0.1);
  EXPECT_EQ(view.Position().z, 0);
  EXPECT_NEAR(view.Rotation(), Engine::ToDegrees(std::atan2(-400 * 0.05f + 450 * 0.005f, 50.0f)), 0.1);
}

TEST_F(MissilesTest, ATapStrikesFromAboveAndLeansToWhereThePlayerTapped) {
  const Model::MissileViewData look{.trajectoryType = LightningZigZag,
                                    .tapTemplate = Engine::Template("tap")};
  const struct {
    Vector3 tapped;
    float lean;
  } cases[] = {
      {{100, 0}, -116.565f}, {{-100, 0}, -63.435f}, {{-300, 0}, -45}, {{300, 0}, -125}, {{0, -200}, -90},
  };
  for (const auto& one : cases) {
    Find<LastTap>()->Position = one.tapped;
    world.Create(AttackRequest{.ViewData = &look, .Source = DamageSourceType::Tap});
    Frame(0.001);
    const Engine::Transform& view = *Find<Missile>()->ViewTransform;
    EXPECT_NEAR(view.Rotation(), one.lean, 0.001);
    EXPECT_EQ(view.Position(), Vector3(0, 100));
    EXPECT_EQ(spawner.effects.back()->Object().GetTransform().Position(), Vector3(one.tapped.Flat(), 11));
    world.Delete(world.Filter<Missile>().FindFirst());
  }
}

TEST_F(MissilesTest, TheFifthSkillPaysForEveryTapThatHits) {
  managers.abilitiesConfig.abilities[4].viewData.abilityEffect.missileViewData.tapTemplate =
      Engine::Template("gold");
  const Model::MissileViewData look{.trajectoryType = LightningZigZag,
                                    .tapTemplate = Engine::Template("tap")};
  world.Create(Ability{.Type = Model::SkillType::Midas5,
                       .Effect = &managers.abilitiesConfig.abilities[4].viewData.abilityEffect},
               GoldForTapAbility{});
  const AttackRequest tap{.ViewData = &look, .Damage = 5, .Source = DamageSourceType::Tap, .IsTap = true};
  AttackRequest skill = tap;
  skill.Source = DamageSourceType::SkillFirst;
  skill.IsTap = false;
  skill.IsCharged = true;
  world.Create(tap);
  world.Create(skill);
  Frames(3);
  EXPECT_EQ(Count<Damage>(), 2u);
  ASSERT_EQ(spawner.effects.size(), 2u);
  EXPECT_EQ(spawner.effects[0]->Object().GetTransform().Position().z, 12);
  ASSERT_EQ(Count<WaveReward>(), 1u);
  const auto& reward = *Find<WaveReward>();
  EXPECT_EQ(reward.Amount, 0.5 * managers.battle.CalculateRewardForNearBoss());
  EXPECT_EQ(reward.MaxCoinCount, 1);
}

TEST_F(MissilesTest, DamageIsHiddenUnlessAllIsToBeSeen) {
  const Model::MissileViewData look{.trajectoryType = Direct};
  managers.megaBoost.SetMegaBoostActive();
  for (const bool all : {false, true}) {
    if (all) world.Create(AllDamageVisable{});
    world.Create(AttackRequest{
        .ViewData = &look, .Damage = 9, .Source = DamageSourceType::Unit, .SlotId = 4, .IsCritical = true});
    Frame();
    const Engine::Entity hit = world.Filter<Damage>().FindFirst();
    const auto& damage = world.Get<Damage>(hit);
    EXPECT_EQ(damage.IsVisible, all);
    EXPECT_EQ(damage.Amount, 9);
    EXPECT_EQ(damage.SlotId, 4);
    EXPECT_TRUE(damage.IsCritical);
    EXPECT_EQ(damage.MegaBoostModificator, 2);
    world.Delete(hit);
  }
}

TEST(PositionUtilitiesTest, WeighsThePointsOfACurve) {
  using namespace PositionUtilities;
  EXPECT_EQ(Factorial(0), 1);
  EXPECT_EQ(Factorial(5), 120);
  EXPECT_EQ(Polynomial(0, 2, 0), 1);
  EXPECT_EQ(CalculatePosition(std::array<Vector2, 3>{{{4, 0}, {8, 8}, {0, 16}}}, 0.5f), Vector2(5, 8));
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
