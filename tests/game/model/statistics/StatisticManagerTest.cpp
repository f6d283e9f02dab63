#include <gtest/gtest.h>

#include "game/model/TestManagers.h"
#include "game/model/statistics/StatisticManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

TEST(StatisticManagerTest, CountsByNameAndReadsOlderSaves) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  EXPECT_EQ(managers.statistics.YieldSave()["achievement_data"].Count(), 23u);
  EXPECT_THROW(managers.statistics.SetAchievementData(AchievementType::GoldTaken, 1), std::invalid_argument);

  StatisticManager restored(mediator);
  Restore(Engine::Json::Parse(R"({"achievement_data": {"GoldTaken": 2.5, "SomethingNewer": 1}})"), restored);
  restored.AddAchievementData(AchievementType::GoldTaken, 1);
  restored.AddAchievementData(AchievementType::ForgeAttempts, 1);
  EXPECT_EQ(restored.GetAhievementData(AchievementType::GoldTaken), 3.5);
  EXPECT_EQ(restored.GetAhievementData(AchievementType::TapsCount), 0);
  EXPECT_EQ(restored.YieldSave()["achievement_data"].Text(), R"({"ForgeAttempts":1.0,"GoldTaken":3.5})");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
