#include "core/features/FeaturesInitOptions.h"

#include <utility>

namespace Quenvale::GameCore {

FeaturesInitOptions& FeaturesInitOptions::WithSaveServices(
    std::vector<std::shared_ptr<ISaveService>> services) {
  SaveServices = std::move(services);
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithAlertControllerFactories(
    std::vector<std::shared_ptr<IAlertControllerFactory>> factories) {
  AlertControllerFactories = std::move(factories);
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithScreensFeatureInitOptions(
    GameCore::ScreensFeatureInitOptions options) {
  ScreensFeatureInitOptions = std::move(options);
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithAlertsRoot(Engine::Ref<Engine::SceneObject> root) {
  AlertsRoot = std::move(root);
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithDropItemSystemsRoot(Engine::Ref<Engine::SceneObject> root) {
  DropItemSystemsRoot = std::move(root);
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithAppRestartController(IAppRestartController& controller) {
  AppRestartController = &controller;
  return *this;
}

FeaturesInitOptions& FeaturesInitOptions::WithErrorHandler(FailBlock onError) {
  OnError = std::move(onError);
  return *this;
}

}  // namespace Quenvale::GameCore
