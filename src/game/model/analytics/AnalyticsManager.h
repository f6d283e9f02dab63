#pragma once
#include "game/model/IGameMediator.h"
namespace Quenvale::Emberfield::Model::Analytics {
class AnalyticsManager {
 public:
  AnalyticsManager() = default;
  explicit AnalyticsManager(IGameMediator&) {}
  int milestones = 0;
  void ReportCompleteAllMilestones() { ++milestones; }
};
}  // namespace Quenvale::Emberfield::Model::Analytics
