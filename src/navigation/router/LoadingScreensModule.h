#pragma once

#include "frame/Task.h"
#include "navigation/router/LoadingScreensController.h"

namespace Emberfield::Services::Router {

// Shows one loading screen at a time.
class LoadingScreensModule {
 public:
  explicit LoadingScreensModule(const RouterConfig& config) : config(config) {}

  Engine::Task<> Init();
  // Nothing without a key, or while a screen is up.
  Engine::Task<> Show(LoadingScreenKey screenKey);
  // Whichever is up.
  Engine::Task<> Hide();
  void Dispose();

 private:
  Engine::Task<Engine::Ref<LoadingScreenContainer>> Prepare(LoadingScreenKey screenKey);

  const RouterConfig& config;
  Engine::Ref<LoadingScreensController> controller;
  Quenvale::GameCore::CatalogObjectAsset controllerAsset;
  LoadingScreenKey currentKey;  // of the screen that is up or on its way
};

}  // namespace Emberfield::Services::Router
