#include "persistence/tracking/attribution/InstallTrackingManager.h"

#include "core/results/Logger.h"
#include "events/Bound.h"

namespace Quenvale::GameCore::Features::AppTracking {

void InstallTrackingManager::RegisterForAttribution() {
  for (const auto& registrar : registrars) registrar->Register();
}

void InstallTrackingManager::ProcessAttribution() {
  RegisterForAttribution();
  SendAttributionToTrackingServices();
}

void InstallTrackingManager::SendAttributionToTrackingServices() {
  if (services.empty()) return;
  const auto log = [](std::int64_t, const std::string& message) {
    Logger::Log("InstallTrackingManager", message);
  };
  for (const auto& provider : providers) {
    if (provider->UrlReceived()) continue;
    provider->GetAttributionUrl(SendToAll(&IInstallTrackingService::SendAttributionUrl), log);
    provider->GetOpenUrl(SendToAll(&IInstallTrackingService::SendOpenUrl), log);
  }
}

Block<std::string> InstallTrackingManager::SendToAll(Send send) const {
  return Engine::Bound(*this, [this, send](const std::string& url) {
    if (url.empty()) return;
    for (const auto& service : services) (*service.*send)(url);
  });
}

}  // namespace Quenvale::GameCore::Features::AppTracking
