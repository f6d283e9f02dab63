#pragma once

#include <unordered_map>

#include "frame/Task.h"
#include "navigation/router/RouterConfig.h"

namespace Emberfield::Services::Router {

// Loads the scenes of the settings, and knows which ones it has loaded.
class ScenesModule {
 public:
  explicit ScenesModule(const RouterConfig& config) : config(config) {}

  // Whether it was loaded now.
  Engine::Task<bool> LoadScene(SceneKey sceneKey, Engine::Scenes::Mode mode = Engine::Scenes::Mode::Beside);
  Engine::Task<> UnloadScene(SceneKey sceneKey);
  Engine::Task<> ReloadScene(SceneKey sceneKey, Engine::Scenes::Mode mode = Engine::Scenes::Mode::Beside);
  void Dispose();  // unloads them all

 private:
  const RouterConfig& config;
  std::unordered_map<SceneKey, Quenvale::GameCore::CatalogSceneAsset> loadedScenes;
};

}  // namespace Emberfield::Services::Router
