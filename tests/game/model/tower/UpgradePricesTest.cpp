#include <gtest/gtest.h>

#include "application/Application.h"
#include "game/model/configuration/TapConfig.h"
#include "game/model/tower/UpgradePrices.h"

namespace {

using namespace Quenvale::Emberfield::Model;
using namespace UpgradePrices;

const std::vector<UpgradePriceData> kCurve = {{2, 4, 3}, {1.5f, 8, 5}};

TEST(UpgradePricesTest, FollowTheCurve) {
  const double expected[] = {10, 20, 40, 80, 120, 60, 90, 135, 450, 90, 90};
  for (int level = 0; level <= 10; ++level) {
    EXPECT_DOUBLE_EQ(CalculateUpgradePrice(10, kCurve, level, level + 1), expected[level]) << level;
  }
  EXPECT_DOUBLE_EQ(CalculateUpgradePrice(10, kCurve, 0, 5), 270);
  EXPECT_DOUBLE_EQ(CalculateUpgradePrice(10, {{2, 4, 3}}, 5, 8), 120);
  EXPECT_DOUBLE_EQ(CalculateUpgradePrice(10, {}, 7, 9), 20);
  EXPECT_EQ(CalculateUpgradePrice(10, kCurve, 3, 3), 0);
  EXPECT_DOUBLE_EQ(CalculateTapUpgradePrice(10, 2, 1, 4), 70);
  EXPECT_DOUBLE_EQ(CalculateTapUpgradePrice(10, 2, 0, 1), 5);

  const Engine::Application application;
  EXPECT_EQ(CalculateUpgradePrice(10, kCurve, 0, -1), 0);
}

TEST(UpgradePricesTest, CountTheLevelsThatTheGoldPays) {
  const std::pair<double, int> cases[] = {{9, 1}, {10, 1}, {70, 3}, {149, 3}, {150, 4}, {1e9, 20}};
  for (const auto& [gold, levels] : cases) {
    EXPECT_EQ(CalculateMaxPossibleLevel(10, kCurve, 0, gold, 20), levels) << gold;
  }
  EXPECT_EQ(CalculateMaxPossibleLevel(10, kCurve, 20, 1e9, 20), 0);
  EXPECT_EQ(CalculateMaxPossibleLevel(10, 2.0, 1, 70, 20), 3);
}

TEST(TapConfigTest, MultipliesWhatWasReached) {
  const TapConfig config{.BaseDamage = 2, .Progress = {{10, 2}, {25, 3}}};
  const std::pair<int, double> cases[] = {{-1, 2}, {0, 0}, {5, 10}, {10, 40}, {30, 360}};
  for (const auto& [level, damage] : cases) EXPECT_DOUBLE_EQ(config.GetDamage(level), damage);
}

}  // namespace
