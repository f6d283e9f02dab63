#pragma once

#include <string>
#include <unordered_map>

#include "frame/Task.h"
#include "navigation/router/SceneRecord.h"

namespace Emberfield::Services::Router {

// Loads the scenes of a router's settings, and knows which ones it has loaded.
class ScenesModule {
 public:
  using Mode = Engine::Scenes::Mode;

  // False if `scene` is null, loaded already, or loading.
  bool CanLoad(const SceneRecord* scene) const;
  // False if CanLoad is false.
  Engine::Task<bool> LoadScene(const SceneRecord* scene, Mode mode = Mode::Beside);
  Engine::Task<> UnloadScene(std::string sceneKey);
  void Dispose();  // unloads them all

 private:
  std::unordered_map<std::string, Quenvale::GameCore::CatalogSceneAsset> loadedScenes;
};

}  // namespace Emberfield::Services::Router
