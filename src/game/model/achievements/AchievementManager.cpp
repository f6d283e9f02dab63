/*
 * Carries an achievement from a count to a taken reward. CheckCondition compares the statistic
 * with the next target, IncreaseLevel adds a level and a waiting reward, and ApplyAchievement
 * turns a waiting reward into a taken one. Starting from zero, Level therefore equals AplyCount
 * plus ShowLevel.
 */
#include "game/model/achievements/AchievementManager.h"

#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/statistics/StatisticManager.h"

namespace Quenvale::Emberfield::Model::Achievement {

Engine::Task<> AchievementManager::Initialize() {
  RestoreState(state);
  for (const AchivementConfigData& achievement : Config()) {
    // Achievements new to the config start from zero, while saved ones keep their progress.
    // CheckCondition relies on an entry being here for each configured id.
    if (!Get(achievement.Id)) state.achievements.push_back({.Id = achievement.Id});
  }
  co_return;
}

std::span<const AchivementConfigData> AchievementManager::Config() const {
  const auto& collections = gameMediator.Configuration().GameConfig().Collections;
  if (!collections) return {};
  return collections->AchivementConfigData;
}

const AchievementSaveData* AchievementManager::Get(std::int32_t id) const {
  return FindFirstWith(state.achievements, &AchievementSaveData::Id, id);
}

void AchievementManager::CheckCondition(AchievementType type) {
  const auto config = Config();
  const auto* followed = FindFirstWith(config, &AchivementConfigData::AchievementType, type);
  if (!followed) return;

  // A count can pass several targets at once.
  AchievementSaveData& achievement = GetFirstWith(state.achievements, &AchievementSaveData::Id, followed->Id);
  // With targets 10, 50 and 100 and a count of 60, Level goes from 0 to 2 and stops before 100.
  // DataChanged is raised three times on the way.
  while (achievement.Level < std::ssize(followed->LevelsDatas)) {
    const double count = gameMediator.StatisticManager().GetAhievementData(type);
    DataChanged.Raise(achievement.Id);
    if (count < followed->LevelsDatas[achievement.Level].Target) return;
    IncreaseLevel(achievement);
  }
}

void AchievementManager::IncreaseLevel(AchievementSaveData& achievement) {
  gameMediator.AnalyticsManager().ReportAchievement(achievement.Id);
  ++achievement.Level;
  ++achievement.AplyCount;
  LevelIncreased.Raise(achievement.Id);
  OnChangeAmountAvailableAchievement.Raise();
}

void AchievementManager::ApplyAchievement(std::int32_t id) {
  AchievementSaveData& achievement = GetFirstWith(state.achievements, &AchievementSaveData::Id, id);
  --achievement.AplyCount;
  ++achievement.ShowLevel;
  // Only asks for a save at the end of Update, so changes made by the handlers below can still get
  // into it.
  gameMediator.Save(false);
  ShowLevelIncreased.Raise(id);
  OnChangeAmountAvailableAchievement.Raise();
}

std::int32_t AchievementManager::CheckCount(TabType) {
  std::int32_t waiting = 0;
  for (const AchievementSaveData& achievement : state.achievements) waiting += achievement.AplyCount;
  return waiting;
}

}  // namespace Quenvale::Emberfield::Model::Achievement
