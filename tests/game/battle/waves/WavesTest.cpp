#include "game/battle/TestSpawners.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Resets.h"
#include "game/battle/components/Waves.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class WavesTest : public BattleTest {
 protected:
  WavesTest() {
    managers.StartAll();
    managers.battle.SetWorld(&world);
    Use({"RestartStageSystem", "CreateStageSystem", "CreateWavesSystem", "CreateEnemiesSystem",
         "AnimMultiplierSystem", "CheckForWaveCompletionSystem"});
  }
  // Also deletes what is marked with Destroy, as the game does.
  void Frame() {
    BattleTest::Frame();
    for (const Engine::Entity entity : world.Filter<Destroy>()) world.Delete(entity);
  }
  void Kill() { world.Delete(world.Filter<Enemy>().FindFirst()); }

  Model::TestManagers managers{mediator};
  Model::Battle::BattleManager& battle = managers.battle;
  TestEnemySpawner& spawner = AddView<TestEnemySpawner>();
};

TEST_F(WavesTest, TheFirstFrameBringsTheSavedEnemy) {
  const struct { double saved, accumulated, left; } cases[] = {{40, 0, 40}, {40, 15, 25}, {40, 100, -60}};
  for (const auto& one : cases) {
    for (const Engine::Entity stage : world.Filter<Stage>()) world.Delete(stage);
    battle.Enemy().Health.Hp = one.saved;
    const Engine::Entity accumulator = world.Create(DamageAccumulator{one.accumulated});
    Frame();
    ASSERT_EQ(Count<Enemy>(), 1u);
    EXPECT_EQ(Find<Health>()->Data, &battle.Enemy().Health);
    EXPECT_EQ(battle.Enemy().Health.Hp, one.left);
    EXPECT_EQ(world.Get<DamageAccumulator>(accumulator).Amount, 0);
    EXPECT_EQ(spawner.spawned.back(), battle.Enemy().Id);
    ASSERT_EQ(spawner.enemy->updates.size(), 1u);
    EXPECT_TRUE(spawner.enemy->updates[0].isNewEnemy);
    EXPECT_EQ(Count<Stage>(), 1u);
    EXPECT_EQ(Count<Wave>(), 1u);
    EXPECT_EQ(Count<CreateWaveRequest>() + Count<WaveStarted>(), 0u);
  }
}

TEST_F(WavesTest, EachBeatenEnemyBringsTheNextOneAndTheBossTheNextStage) {
  Frame();
  for (const std::int32_t wave : {2, 3, 4, 5}) {
    Kill();
    Frame();
    EXPECT_EQ(Count<Enemy>(), 0u) << "the next one comes one frame later";
    EXPECT_EQ(Count<WaveCompleted>(), 1u);
    Frame();
    EXPECT_EQ(Count<Enemy>(), 1u);
    EXPECT_EQ(Count<WaveCompleted>(), 0u);
    EXPECT_EQ(battle.WaveNumber(), wave);
  }
  Kill();
  Frame();
  Frame();
  EXPECT_EQ(battle.StageNumber(), 2);
  EXPECT_EQ(battle.WaveNumber(), 1);
  EXPECT_EQ(Count<Stage>(), 1u);
  EXPECT_EQ(Count<Enemy>(), 1u);
  EXPECT_EQ(spawner.spawned.size(), 6u) << "the new stage and its first wave are one enemy";
}

TEST_F(WavesTest, WhomThePlayerKilledBeforeHeLeftDoesNotComeBack) {
  battle.Enemy().Health.Hp = -3;  // saved while he was dying
  Frame();
  EXPECT_EQ(battle.WaveNumber(), 2);
  Frame();
  EXPECT_EQ(Count<Enemy>(), 1u);
  EXPECT_EQ(spawner.spawned.size(), 1u);
}

TEST_F(WavesTest, AnEnemyWhoWentWithThePrestigeWasNotBeaten) {
  Frame();
  Kill();
  world.Create(EnemyReseted{});
  Frame();
  EXPECT_EQ(Count<EnemyReseted>(), 0u);
  Frame();
  EXPECT_EQ(Count<Enemy>(), 1u);
  EXPECT_EQ(battle.WaveNumber(), 1);
}

TEST_F(WavesTest, AnEnemyWhoCannotComeIsNotBeaten) {
  Engine::Destroy(spawner.Object());
  Frame();
  Frame();
  EXPECT_EQ(battle.WaveNumber(), 1);
  AddView<TestEnemySpawner>();
  Frame();
  EXPECT_EQ(Count<Enemy>(), 1u);
}

TEST_F(WavesTest, AStageWhoseBossWasNotBeatenInTimeBeginsAgainInTheSameFrame) {
  Frame();
  battle.GoToBossWave();
  Frame();
  ASSERT_EQ(battle.WaveNumber(), 5);
  world.Create(StageFailed{});
  Frame();
  EXPECT_EQ(battle.WaveNumber(), 1);
  EXPECT_TRUE(battle.IsBossFled());
  EXPECT_EQ(Count<StageFailed>() + Count<CreateWaveRequest>(), 0u);
  EXPECT_EQ(Count<Stage>(), 1u);
  EXPECT_EQ(Count<Enemy>(), 1u);
  EXPECT_EQ(spawner.spawned.size(), 3u) << "two asked for a wave, one came";

  for (const std::int32_t wave : {2, 3, 4, 1}) {
    Kill();
    Frame();
    Frame();
    EXPECT_EQ(battle.WaveNumber(), wave) << "no boss comes until he is called";
  }
}

TEST_F(WavesTest, WhoLivedShortlyDiesFast) {
  Frame();
  const Engine::Entity dying = world.Create(DeathAnimation{1});
  Frame();
  EXPECT_EQ(Find<AnimMultiplier>()->Multiplier, 2);
  world.Delete(dying);
  for (const float expected : {35.0f, 35.0f, 35.0f, 2.953125f, 2.795625f, 2.638125f, 2.480625f, 2.323125f,
                               2.165625f, 2.008125f, 2.0f}) {
    Frame();
    EXPECT_NEAR(Find<AnimMultiplier>()->Multiplier, expected, 1e-5);
  }
  for (int i = 0; i < 20; ++i) Frame();
  EXPECT_EQ(Find<AnimMultiplier>()->Multiplier, 2);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
