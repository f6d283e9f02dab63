/*
 * Holds what the game hands to the core at its start: save services and factories for alert
 * controllers, both with shared ownership, and a switch that is off by default. The fields are
 * public, so they can be set directly or through the chained methods.
 */
#pragma once

#include <memory>
#include <vector>

#include "core/features/FeaturesInitOptions.h"

namespace Quenvale::GameCore {

// The game's options for the start of the core.
struct AppInitializationOptions {
  std::vector<std::shared_ptr<ISaveService>> SaveServices;
  std::vector<std::shared_ptr<IAlertControllerFactory>> AlertControllerFactories;
  bool SkipCloudServicesInitialization = false;

  AppInitializationOptions& AddSaveService(std::shared_ptr<ISaveService> service);
  AppInitializationOptions& AddSaveServices(const std::vector<std::shared_ptr<ISaveService>>& services);
  AppInitializationOptions& AddAlertControllerFactory(std::shared_ptr<IAlertControllerFactory> factory);
  AppInitializationOptions& AddAlertControllerFactories(
      const std::vector<std::shared_ptr<IAlertControllerFactory>>& factories);
  AppInitializationOptions& WithSkipCloudServicesInitialization();
};

}  // namespace Quenvale::GameCore
