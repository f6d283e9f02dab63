#pragma once
#include <cstdint>
#include <vector>

#include "game/model/IGameMediator.h"
namespace Quenvale::Emberfield::Model::Analytics {
class AnalyticsManager {
 public:
  AnalyticsManager() = default;
  explicit AnalyticsManager(IGameMediator&) {}
  int milestones = 0;
  void ReportCompleteAllMilestones() { ++milestones; }
  std::vector<std::int32_t> achievements;
  void ReportAchievement(std::int32_t id) { achievements.push_back(id); }
  std::vector<std::int32_t> evolutions;
  void ReportEvolveHero(std::int32_t id) { evolutions.push_back(id); }
};
}  // namespace Quenvale::Emberfield::Model::Analytics
