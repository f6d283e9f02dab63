#include <gtest/gtest.h>

#include "core/adapters/IGameAdapter.h"
#include "game/model/TestManagers.h"

namespace Quenvale::Emberfield::Model {
namespace {

using enum CurrencyType;

TEST(RewardsTest, PaysCurrenciesAndOpensChests) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  managers.battle.Stage().WaveReward = 30;
  const struct {
    const char* reward;
    double gold, crystals, shards;
  } cases[] = {
      {R"({"type": 2, "amount": 50})", 0, 50, 0},
      {R"({"type": 9, "amount": 3.5})", 0, 0, 3},
      {R"({"type": 10, "amount": 2})", 300, 5, 0},
  };
  for (const auto& one : cases) {
    const auto& currencies = managers.currencies;
    const double gold = currencies.GetCurrencyAmount(Gold);
    const double crystals = currencies.GetCurrencyAmount(Crystals);
    const double shards = currencies.GetCurrencyAmount(AmuletShards);
    managers.rewards.TakeDailyReward({.AdditionalInfo = Engine::Json::Parse(one.reward)});
    EXPECT_EQ(currencies.GetCurrencyAmount(Gold) - gold, one.gold) << one.reward;
    EXPECT_EQ(currencies.GetCurrencyAmount(Crystals) - crystals, one.crystals) << one.reward;
    EXPECT_EQ(currencies.GetCurrencyAmount(AmuletShards) - shards, one.shards) << one.reward;
  }
  for (const char* reward :
       {R"({"type": 11, "amount": 1})", R"({"amount": 1})", R"({"type": 10, "amount": 3})", "7"}) {
    EXPECT_ANY_THROW(managers.rewards.TakeDailyReward({.AdditionalInfo = Engine::Json::Parse(reward)}))
        << reward;
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
