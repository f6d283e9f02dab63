#include "persistence/tracking/attribution/Attribution.h"

#include "application/Application.h"
#include "core/results/Logger.h"
#include "persistence/analytics/outside/MetricsSdk.h"

namespace Quenvale::GameCore::Features::AppTracking {

void AttributionRegistrarMock::Register() {
  Logger::Log("AttributionRegistrarMock", "Registered for attribution.");
}

void iOSAttributionRegistrar::Register() {
  Logger::Log("iOSAttributionRegistrar", "Registered for ad network attribution");
}

void MetricsTrackingService::SendAttributionUrl(const std::string& url) {
  if (url.empty()) return;
  Logger::Log("MetricsTrackingService", "Reporting referral url " + url + " to the app metrics");
  Engine::The<Analytics::MetricsSdk>().ReportReferralUrl(url);
}

void MetricsTrackingService::SendOpenUrl(const std::string& url) {
  if (url.empty()) return;
  Logger::Log("MetricsTrackingService", "Reporting app open url " + url + " to the app metrics");
  Engine::The<Analytics::MetricsSdk>().ReportAppOpen(url);
}

std::vector<std::unique_ptr<IAttributionRegistrar>> AttributionRegistrarsFactory::CreateRegistrars() {
  std::vector<std::unique_ptr<IAttributionRegistrar>> registrars;
  registrars.push_back(std::make_unique<AttributionRegistrarMock>());
  return registrars;
}

std::vector<std::unique_ptr<IInstallTrackingService>> InstallTrackingServiceFactory::CreateServices() {
  std::vector<std::unique_ptr<IInstallTrackingService>> services;
  services.push_back(std::make_unique<MetricsTrackingService>());
  return services;
}

}  // namespace Quenvale::GameCore::Features::AppTracking
