/*
 * Fills the options by chained calls: each method changes the object and returns a reference to
 * it, so several can be joined in one expression. The lists only grow here, and neither null
 * entries nor duplicates are filtered out.
 */
#include "core/host/AppInitializationOptions.h"

#include <utility>

namespace Quenvale::GameCore {

AppInitializationOptions& AppInitializationOptions::AddSaveService(std::shared_ptr<ISaveService> service) {
  SaveServices.push_back(std::move(service));
  return *this;
}

AppInitializationOptions& AppInitializationOptions::AddSaveServices(
    const std::vector<std::shared_ptr<ISaveService>>& services) {
  // Copies the shared pointers, so the caller's list stays as it is and both lists share ownership
  // of the services.
  SaveServices.insert(SaveServices.end(), services.begin(), services.end());
  return *this;
}

AppInitializationOptions& AppInitializationOptions::AddAlertControllerFactory(
    std::shared_ptr<IAlertControllerFactory> factory) {
  AlertControllerFactories.push_back(std::move(factory));
  return *this;
}

AppInitializationOptions& AppInitializationOptions::AddAlertControllerFactories(
    const std::vector<std::shared_ptr<IAlertControllerFactory>>& factories) {
  AlertControllerFactories.insert(AlertControllerFactories.end(), factories.begin(), factories.end());
  return *this;
}

AppInitializationOptions& AppInitializationOptions::WithSkipCloudServicesInitialization() {
  SkipCloudServicesInitialization = true;
  return *this;
}

}  // namespace Quenvale::GameCore
