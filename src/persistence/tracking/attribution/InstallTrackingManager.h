#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "events/Lifetime.h"
#include "persistence/tracking/attribution/Attribution.h"

namespace Quenvale::GameCore::Features::AppTracking {

// Registers the installation, and passes the links that led to it on to all services.
class InstallTrackingManager {
 public:
  using Registrars = std::vector<std::unique_ptr<IAttributionRegistrar>>;
  using Providers = std::vector<std::unique_ptr<IAttributionProvider>>;
  using Services = std::vector<std::unique_ptr<IInstallTrackingService>>;

  explicit InstallTrackingManager(Registrars registrars = AttributionRegistrarsFactory::CreateRegistrars(),
                                  Providers providers = AttributionProviderFactory::CreateProviders(),
                                  Services services = InstallTrackingServiceFactory::CreateServices())
      : registrars(std::move(registrars)), providers(std::move(providers)), services(std::move(services)) {}

  Engine::Lifetime lifetime;

  void RegisterForAttribution();
  void SendAttributionToTrackingServices();
  void ProcessAttribution();
  void ProcessAttributionOnApprovedTracking() { SendAttributionToTrackingServices(); }

 private:
  using Send = void (IInstallTrackingService::*)(const std::string& url);
  Block<std::string> SendToAll(Send send) const;

  const Registrars registrars;
  const Providers providers;
  const Services services;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
