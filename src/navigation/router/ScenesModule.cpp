#include "navigation/router/ScenesModule.h"

#include <utility>

#include "application/Application.h"

namespace Emberfield::Services::Router {

Engine::Task<bool> ScenesModule::LoadScene(SceneKey sceneKey, Engine::Scenes::Mode mode) {
  const SceneData* sceneData = config.GetScene(sceneKey);
  if (!sceneData || loadedScenes.contains(sceneKey)) co_return false;

  auto asset = sceneData->Asset();
  asset.SetLoadSceneMode(mode);
  const auto instance = co_await asset.LoadAsync();
  loadedScenes.emplace(sceneKey, asset);
  Engine::Scene* scene = instance.Find();
  if (sceneData->IsMain() && scene) Engine::The<Engine::Scenes>().SetActive(*scene);
  co_return true;
}

Engine::Task<> ScenesModule::UnloadScene(SceneKey sceneKey) {
  const auto found = loadedScenes.find(sceneKey);
  if (found == loadedScenes.end()) co_return;
  co_await found->second.ReleaseAsync();
  loadedScenes.erase(sceneKey);
}

Engine::Task<> ScenesModule::ReloadScene(SceneKey sceneKey, Engine::Scenes::Mode mode) {
  co_await UnloadScene(sceneKey);
  co_await LoadScene(sceneKey, mode);
}

void ScenesModule::Dispose() {
  for (auto& [key, asset] : std::exchange(loadedScenes, {})) asset.Release();
}

}  // namespace Emberfield::Services::Router
