#include <gtest/gtest.h>

#include <limits>

#include "game/model/TestManagers.h"
#include "game/model/currency/CurrencyManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

using enum CurrencyType;

class CurrencyManagerTest : public testing::Test {
 protected:
  CurrencyManagerTest() {
    managers.StartAll();
    currencies.CurrencyAmountChanged.Add(currencies, [this](CurrencyType type) { changed.push_back(type); });
  }

  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers{mediator};
  CurrencyManager& currencies = managers.currencies;
  std::vector<CurrencyType> changed;
};

TEST_F(CurrencyManagerTest, CountsWholeAmounts) {
  EXPECT_EQ(currencies.GetCurrencyAmount(BoosterTokens), 50);
  EXPECT_FALSE(currencies.HasEnoughCurrency(Gold, 0)) << "never had any";
  const struct {
    double added;  // taken if negative
    bool isDone;
    double amount;
  } cases[] = {{0.9, false, 0},   {-0.5, false, 0}, {100.9, true, 100}, {-101, false, 100},
               {-100.5, true, 0}, {20, true, 20},   {5, true, 25}};
  for (const auto& one : cases) {
    changed.clear();
    const bool isDone =
        one.added > 0 ? currencies.AddCurrency(Gold, one.added) : currencies.TakeCurrency(Gold, -one.added);
    EXPECT_EQ(isDone, one.isDone) << one.added;
    EXPECT_EQ(currencies.GetCurrencyAmount(Gold), one.amount) << one.added;
    EXPECT_EQ(changed.size(), one.isDone ? 1u : 0u) << one.added;
  }
  EXPECT_EQ(currencies.GetPreviousCurrencyAmount(Gold), 20);
  EXPECT_FALSE(currencies.TakeCurrency(Gold, -3));
  EXPECT_EQ(managers.statistics.GetAhievementData(AchievementType::GoldTaken), 125);
}

TEST_F(CurrencyManagerTest, ThePrestigeTakesTheGoldAndLeavesTheRest) {
  currencies.AddCurrency(Gold, 7);
  currencies.AddCurrency(Crystals, 3);
  currencies.ResetState();
  EXPECT_EQ(currencies.GetCurrencyAmount(Gold), 0);
  EXPECT_EQ(currencies.GetCurrencyAmount(Crystals), 3);
}

TEST_F(CurrencyManagerTest, ABalanceBeyondAllNumbersIsStillSaved) {
  currencies.AddCurrency(Gold, std::numeric_limits<double>::max());
  currencies.AddCurrency(Gold, std::numeric_limits<double>::max());
  CurrencyManager restored(mediator);
  Restore(currencies.YieldSave(), restored);
  EXPECT_EQ(restored.GetCurrencyAmount(Gold), std::numeric_limits<double>::max());
  StatisticManager statistics(mediator);
  Restore(managers.statistics.YieldSave(), statistics);
  EXPECT_EQ(statistics.GetAhievementData(AchievementType::GoldTaken), std::numeric_limits<double>::max());
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
