#pragma once

#include <memory>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {

class ISaveService;             // persistence: a further place for saves
class IAlertControllerFactory;  // ui: makes the views of the game's own alerts

// Whom a feature asks to restart the program.
class IAppRestartController {
 public:
  virtual ~IAppRestartController() = default;
  virtual void TryToRestartGame() = 0;
};

// A panel's rectangle, and the group that fades it.
struct PanelRootData {
  Engine::Ref<Engine::SceneObject> root;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;
};

struct ScreensFeatureInitOptions {
  PanelRootData CoreRootData;
  PanelRootData ClansRootData;
  PanelRootData GameRootData;
};

// The host's help for the start of every feature.
struct FeaturesInitOptions {
  std::vector<std::shared_ptr<ISaveService>> SaveServices;
  std::vector<std::shared_ptr<IAlertControllerFactory>> AlertControllerFactories;
  Quenvale::GameCore::ScreensFeatureInitOptions ScreensFeatureInitOptions;
  Engine::Ref<Engine::SceneObject> AlertsRoot;
  Engine::Ref<Engine::SceneObject> DropItemSystemsRoot;
  IAppRestartController* AppRestartController = nullptr;
  FailBlock OnError;  // told of each failed start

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
