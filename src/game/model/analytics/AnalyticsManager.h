#pragma once

#include <cstdint>
#include <string>

#include "game/model/IManager.h"

namespace Quenvale::GameCore::Features::Analytics {
class AnalyticsFeature;
}
namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::Model::Analytics {

// Reports what players spend and achieve. `source` says what a currency was spent on or, for module
// resources, which one it was (see AnalyticsKey).
class AnalyticsManager final : public IManager {
 public:
  explicit AnalyticsManager(IGameMediator&) {}

  Engine::Task<> Initialize() override;

  void ReportSoftCurrencySpending(const std::string& source, double amount);
  void ReportHardCurrencySpending(const std::string& source, double amount);
  void ReportTokensSpending(const std::string& source, double amount);
  void ReportForgingCastSpending();
  void ReportModuleResourceSpending(const std::string& source, double amount);
  void ReportPresigePointsSpending(const std::string& source, double amount);
  void ReportAmuletShardsSpending(const std::string& source, double amount);
  void ReportAchievement(std::int32_t id);
  void ReportEvolveHero(std::int32_t id);
  void ReportCompleteAllMilestones();

 private:
  void Post(const std::string& event);
  void Post(const std::string& event, const std::string& parameter, const Engine::Json& value);

  GameCore::Features::Analytics::AnalyticsFeature* analytics = nullptr;
};

}  // namespace Quenvale::Emberfield::Model::Analytics
