#pragma once

#include <memory>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {

class ISaveService;             // a place for saves
class IAlertControllerFactory;  // makes the views of the game's own alerts

class IAppRestartController {
 public:
  virtual ~IAppRestartController() = default;
  virtual void TryToRestartGame() = 0;
};

// The parent of a layer's panels, and the group that fades them.
struct PanelRootData {
  Engine::Ref<Engine::SceneObject> root;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;
};

struct ScreensFeatureInitOptions {
  PanelRootData CoreRootData;
  PanelRootData ClansRootData;
  PanelRootData GameRootData;
};

// What AppController gives every feature for its start.
struct FeaturesInitOptions {
  std::vector<std::shared_ptr<ISaveService>> SaveServices;
  std::vector<std::shared_ptr<IAlertControllerFactory>> AlertControllerFactories;
  Quenvale::GameCore::ScreensFeatureInitOptions ScreensFeatureInitOptions;
  Engine::Ref<Engine::SceneObject> AlertsRoot;
  Engine::Ref<Engine::SceneObject> DropItemSystemsRoot;
  IAppRestartController* AppRestartController = nullptr;
  FailBlock OnError;  // called after each failed start

  FeaturesInitOptions& WithSaveServices(std::vector<std::shared_ptr<ISaveService>> services);
  FeaturesInitOptions& WithAlertControllerFactories(
      std::vector<std::shared_ptr<IAlertControllerFactory>> factories);
  FeaturesInitOptions& WithScreensFeatureInitOptions(GameCore::ScreensFeatureInitOptions options);
  FeaturesInitOptions& WithAlertsRoot(Engine::Ref<Engine::SceneObject> root);
  FeaturesInitOptions& WithDropItemSystemsRoot(Engine::Ref<Engine::SceneObject> root);
  FeaturesInitOptions& WithAppRestartController(IAppRestartController& controller);
  FeaturesInitOptions& WithErrorHandler(FailBlock onError);
};

}  // namespace Quenvale::GameCore
