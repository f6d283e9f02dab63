#include "application/Random.h"
#include "game/battle/BattleTest.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/components/Waves.h"
#include "game/battle/views/IFlyingBonusController.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Model::CurrencyType;

class TestFlyingBonus final : public IFlyingBonusController {
 public:
  void FlyToDestroyPoint() override {}
  void Destroy() override { Object().SetActive(false); }
};

// A boss pays a reward of the next stage: 1 crystal from stage 2 on, 2 from stage 5 on, 2 crystals or 3
// tokens from stage 7 on, nothing from stage 10 on.
class KillsTest : public BattleTest {
 protected:
  KillsTest() { managers.StartAll(); }
  Engine::Entity AddEnemy(double hp) {
    health.Hp = hp;
    return world.Create(Enemy{.Provider = AddView<TestEnemy>()}, Health{&health});
  }
  double Balance(CurrencyType type) { return managers.currencies.GetCurrencyAmount(type); }

  Model::TestManagers managers{mediator, R"({
    "data": { "enemies": { "boss_wave_period": 5, "progression": [{}] } },
    "collections": { "boss_rewards": [
      { "level": 2, "currencies": [{ "type": 2, "probability": 1, "amount": 1 }] },
      { "level": 5, "currencies": [{ "type": 2, "probability": 1, "amount": 2 },
                                   { "type": 3, "probability": 3, "amount": 3, "min_level": 7 }] },
      { "level": 10, "currencies": [{ "type": 4, "probability": 1, "amount": 4, "min_level": 99 }] },
      { "level": 20, "currencies": [] }] } })"};
  Model::HealthSaveData health;
};

TEST_F(KillsTest, AnEnemyWithLessThanOneHealthDiesOnceAndPays) {
  Use({"CheckEnemiesHealthSystem"});
  managers.battle.Stage().WaveReward = 12;
  const Engine::Entity enemy = AddEnemy(1);
  Frame();
  EXPECT_TRUE(world.Has<Health>(enemy));
  health.Hp = 0.5;
  Frames(3);
  EXPECT_FALSE(world.Has<Health>(enemy));
  EXPECT_EQ(world.Get<DeathAnimation>(enemy).Time, 1);
  EXPECT_EQ(world.Get<WaveReward>(enemy).Amount, 12);
  EXPECT_EQ(Count<WaveReward>(), 1u);
}

TEST_F(KillsTest, ABossCarriesOneOfTheRewardsOfTheNextStage) {
  Use({"CheckEnemiesHealthSystem"});
  const struct {
    std::int32_t stage;
    std::int32_t wave;
    double drawn;  // chooses by weight
    double amount;
  } cases[] = {
      {1, 4, 0, 0}, {1, 5, 0, 1}, {3, 5, 0, 1}, {4, 5, 0.5, 2}, {5, 5, 3.5, 2},
      {6, 5, 3, 3}, {8, 5, 0, 2}, {9, 5, 0, 0}, {19, 5, 0, 0},  {0, 5, 0, 0},
  };
  for (const auto& one : cases) {
    managers.battle.Stage() = {.Number = one.stage, .WaveNumber = one.wave};
    auto& random = Engine::The<Engine::Random>();
    random = Engine::Random(1);
    random.Queue(one.drawn);
    const Engine::Entity enemy = AddEnemy(0);
    Frame();
    EXPECT_FALSE(world.Has<Health>(enemy)) << "stage " << one.stage;
    world.Delete(enemy);
    const auto* reward = Find<WaveReward>();
    EXPECT_EQ(reward ? reward->Amount : 0, one.amount) << "stage " << one.stage;
    world.Delete(world.Filter<WaveReward>().FindFirst());
  }
}

TEST_F(KillsTest, RewardsWaitForAWaveAndBoostersRaiseOnlyGold) {
  Use({"RewardAnimationSystem"});
  world.Create(GoldIncresase{.Percentage = 2});
  world.Create(GoldIncresase{.Percentage = 1.5f});
  world.Create(OnlineGoldModificator{1.2f});
  const double gold = Balance(CurrencyType::Gold);
  const double crystals = Balance(CurrencyType::Crystals);
  const Engine::Entity enemy = world.Create(Enemy{}, WaveReward{.Type = CurrencyType::Gold, .Amount = 100});
  world.Create(WaveReward{.Type = CurrencyType::Crystals, .Amount = 100});
  Frame();
  EXPECT_EQ(Count<WaveReward>(), 2u);

  world.Create(Wave{});
  Frames(2);
  EXPECT_EQ(Balance(CurrencyType::Gold) - gold, 360);
  EXPECT_EQ(Balance(CurrencyType::Crystals) - crystals, 100);
  EXPECT_EQ(Count<WaveReward>(), 0u);
  EXPECT_TRUE(world.Has<Enemy>(enemy));
}

TEST_F(KillsTest, OnlyWhatIsMarkedGoesWithItsView) {
  Use({"DestroySystem"});
  auto& dead = AddView<TestEnemy>();
  auto& living = AddView<TestEnemy>();
  auto& bonus = AddView<TestFlyingBonus>();
  world.Create(Enemy{.Provider = dead}, Destroy{});
  world.Create(Enemy{.Provider = living});
  world.Create(Enemy{}, Destroy{});  // its view is already gone
  world.Create(FlyingBonus{bonus}, Destroy{});
  Frame();
  EXPECT_EQ(Count<Enemy>(), 1u);
  EXPECT_EQ(Count<FlyingBonus>(), 0u);
  EXPECT_TRUE(dead.IsDestroyed());
  EXPECT_FALSE(living.IsDestroyed());
  EXPECT_FALSE(bonus.Object().IsActive());
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
