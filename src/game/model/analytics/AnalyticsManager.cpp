#include "game/model/analytics/AnalyticsManager.h"

#include "core/host/QVGC.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "persistence/analytics/AnalyticsFeature.h"

namespace Quenvale::Emberfield::Model::Analytics {

Engine::Task<> AnalyticsManager::Initialize() {
  using GameCore::Features::Analytics::AnalyticsFeatureExtensions;
  analytics = AnalyticsFeatureExtensions::Analytics(*GameCore::QVGC::Features());
  co_return;
}

void AnalyticsManager::ReportSoftCurrencySpending(const std::string& source, double amount) {
  Post(AnalyticsKey::softCurrencySpending, source, amount);
}

void AnalyticsManager::ReportHardCurrencySpending(const std::string& source, double amount) {
  Post(AnalyticsKey::hardCurrencySpending, source, amount);
}

void AnalyticsManager::ReportTokensSpending(const std::string& source, double amount) {
  Post(AnalyticsKey::tokensSpending, source, amount);
}

void AnalyticsManager::ReportForgingCastSpending() {
  Post(AnalyticsKey::forgingCastsSpending);
}

void AnalyticsManager::ReportModuleResourceSpending(const std::string& source, double amount) {
  Post(AnalyticsKey::moduleResourceSpending, source, amount);
}

void AnalyticsManager::ReportPresigePointsSpending(const std::string& source, double amount) {
  Post(AnalyticsKey::prestigePointsSpending, source, amount);
}

void AnalyticsManager::ReportAmuletShardsSpending(const std::string& source, double amount) {
  Post(AnalyticsKey::amuletShardsSpending, source, amount);
}

void AnalyticsManager::ReportAchievement(std::int32_t id) {
  Post(AnalyticsKey::achievement, AnalyticsKey::achievement, id);
}

void AnalyticsManager::ReportEvolveHero(std::int32_t id) {
  Post(AnalyticsKey::evolveHero, AnalyticsKey::evolveHero, id);
}

void AnalyticsManager::ReportCompleteAllMilestones() {
  Post(AnalyticsKey::completeAllMilestones);
}

void AnalyticsManager::Post(const std::string& event) {
  if (analytics) analytics->SendEvent(event, analytics->CreateDictionaryParameters(true));
}

void AnalyticsManager::Post(const std::string& event, const std::string& parameter,
                            const Engine::Json& value) {
  if (!analytics) return;
  Engine::Json parameters = analytics->CreateDictionaryParameters(true);
  parameters.Set(parameter, value);
  analytics->SendEvent(event, parameters);
}

}  // namespace Quenvale::Emberfield::Model::Analytics
