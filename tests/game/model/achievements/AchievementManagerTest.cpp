#include <gtest/gtest.h>

#include "game/model/TestManagers.h"
#include "game/model/achievements/AchievementManager.h"

namespace Quenvale::Emberfield::Model::Achievement {
namespace {

TEST(AchievementManagerTest, RisesAsFarAsTheCountReaches) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  AchievementManager& achievements = managers.achievements;
  int changes = 0;
  int rises = 0;
  achievements.LevelIncreased.Add(achievements, [&](std::int32_t) { ++rises; });
  achievements.DataChanged.Add(achievements, [&](std::int32_t) { ++changes; });

  const struct {
    double taps;
    std::int32_t level;
    bool isTold;
  } cases[] = {{5, 0, true}, {145, 2, true}, {849, 2, true}, {1, 3, true}, {1e9, 3, false}};
  for (const auto& one : cases) {
    changes = 0;
    managers.statistics.AddAchievementData(AchievementType::TapsCount, one.taps);
    EXPECT_EQ(achievements.Get(6)->Level, one.level) << one.taps;
    EXPECT_EQ(achievements.CheckCount(TabType::Achievement), one.level) << one.taps;
    EXPECT_EQ(changes > 0, one.isTold) << one.taps;
  }
  EXPECT_EQ(rises, 3);

  achievements.ApplyAchievement(6);
  achievements.ApplyAchievement(6);
  AchievementManager restored(mediator);
  Restore(achievements.YieldSave(), restored);
  EXPECT_EQ(restored.Get(6)->ShowLevel, 2);
  EXPECT_EQ(restored.CheckCount(TabType::Achievement), 1);
}

TEST(AchievementManagerTest, OneThatIsNewerThanTheSaveCanRiseToo) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  AchievementManager restored(mediator);
  mediator.achievementManager = &restored;
  Restore(Engine::Json::Parse(R"({"achievements": [{"id": 99, "level": 1, "applied": 1}]})"), restored);
  managers.statistics.AddAchievementData(AchievementType::TapsCount, 10);
  EXPECT_EQ(restored.Get(6)->Level, 1);
  EXPECT_EQ(restored.CheckCount(TabType::Achievement), 2);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model::Achievement
