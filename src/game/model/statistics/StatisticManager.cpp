#include "game/model/statistics/StatisticManager.h"

#include <stdexcept>

#include "game/model/IGameMediator.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/utilities/Finite.h"

namespace Quenvale::Emberfield::Model {

void StatisticState::Describe(Engine::Fields& field) {
  std::map<std::string, double> counts;
  for (const auto& [type, count] : AchievementData) counts[Engine::NameOf(type)] = count;
  field("achievement_data", counts);
  if (!field.IsReading()) return;

  AchievementData.clear();
  for (const auto& [name, count] : counts) {
    if (const auto type = Engine::FromName<AchievementType>(name)) AchievementData[*type] = count;
  }
}

Engine::Task<> StatisticManager::Initialize() {
  if (!RestoreState(state)) {
    ForEachAchievementType([this](AchievementType type) { SetAchievementData(type, 0); });
  }
  co_return;
}

void StatisticManager::AddAchievementData(AchievementType type, double amount) {
  double& count = state.AchievementData[type];
  count = Utils::Finite(count + amount);
  gameMediator.AchievementManager().CheckCondition(type);
}

void StatisticManager::SetAchievementData(AchievementType type, double value) {
  if (!state.AchievementData.emplace(type, Utils::Finite(value)).second) {
    throw std::invalid_argument("There is a count of " + Engine::NameOf(type) + " already");
  }
}

double StatisticManager::GetAhievementData(AchievementType type) const {
  const auto found = state.AchievementData.find(type);
  return found == state.AchievementData.end() ? 0 : found->second;
}

void StatisticManager::ForEachAchievementType(const std::function<void(AchievementType)>& action) {
  for (const AchievementType type : Engine::AllOf<AchievementType>()) action(type);
}

}  // namespace Quenvale::Emberfield::Model
