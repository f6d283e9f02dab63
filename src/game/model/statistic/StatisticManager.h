#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/AchievementType.h"
#include "game/model/configuration/Configuration.h"
namespace Quenvale::Emberfield::Model {
class StatisticManager {
 public:
  double count = 0;
  void AddAchievementData(AchievementType, double n) { count += n; }
};
}  // namespace Quenvale::Emberfield::Model
