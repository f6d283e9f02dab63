#include "navigation/router/ScenesModule.h"

#include <utility>

#include "application/Application.h"

namespace Emberfield::Services::Router {

bool ScenesModule::CanLoad(const SceneRecord* scene) const {
  if (!scene) return false;
  const auto known = loadedScenes.find(scene->Id());
  // A known scene may have been replaced by another one.
  return known == loadedScenes.end() || !(known->second.AssetExist() || known->second.Loading());
}

Engine::Task<bool> ScenesModule::LoadScene(const SceneRecord* scene, Mode mode) {
  if (!CanLoad(scene)) co_return false;
  auto asset = scene->Asset();
  asset.SetLoadSceneMode(mode);
  auto loading = asset.LoadAsync();
  loadedScenes.insert_or_assign(scene->Id(), asset);
  const auto instance = co_await loading;
  Engine::Scene* loaded = instance.Find();
  if (scene->IsMain() && loaded) Engine::The<Engine::Scenes>().SetActive(*loaded);
  co_return true;
}

Engine::Task<> ScenesModule::UnloadScene(std::string sceneKey) {
  const auto found = loadedScenes.find(sceneKey);
  if (found == loadedScenes.end()) co_return;
  auto asset = found->second;
  loadedScenes.erase(found);
  co_await asset.ReleaseAsync();
}

void ScenesModule::Dispose() {
  for (auto& [key, asset] : std::exchange(loadedScenes, {})) asset.Release();
}

}  // namespace Emberfield::Services::Router
