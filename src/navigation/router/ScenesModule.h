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

  // Not without a record, nor if it is there already or on its way.
  bool CanLoad(const SceneRecord* scene) const;
  // Whether it was loaded now.
  Engine::Task<bool> LoadScene(const SceneRecord* scene, Mode mode = Mode::Beside);
  Engine::Task<> UnloadScene(std::string sceneKey);
  void Dispose();  // unloads them all

 private:
  std::unordered_map<std::string, Quenvale::GameCore::CatalogSceneAsset> loadedScenes;
};

}  // namespace Emberfield::Services::Router
