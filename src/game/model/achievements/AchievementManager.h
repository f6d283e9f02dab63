#pragma once
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/configuration/AchievementType.h"
namespace Quenvale::Emberfield::Model::Achievement {
class AchievementManager {
 public:
  AchievementManager() = default;
  explicit AchievementManager(IGameMediator&) {}
  std::vector<AchievementType> told;
  void CheckCondition(AchievementType type) { told.push_back(type); }
};
}  // namespace Quenvale::Emberfield::Model::Achievement
