#include "navigation/router/RouterService.h"

#include "application/Log.h"
#include "core/host/QVGC.h"
#include "libs/model/ResourceUtils.h"
#include "ui/backpress/BackPressFeature.h"

namespace Emberfield::Services::Router {

using CustomEditor::Models::ResourceUtils::UnloadUnusedAssets;
using Quenvale::GameCore::QVGC;
using Quenvale::GameCore::Features::BackPress::BackPressFeature;
using Rout = Engine::Ref<RoutContainer>;

namespace {

// Drops the result, since Engine::Detach only takes tasks without one.
Engine::Task<> ForItself(Engine::Task<Rout> opening) {
  co_await opening;
}

}  // namespace

RouterService::RouterService(const RouterConfig& config)
    : config(config),
      routerModule(config),
      loadingScreensModule(config.LoadingScreenControllerAsset(),
                           [&config](const std::string& key) { return config.GetLoadingScreen(key); }) {
  const auto* features = QVGC::Features();
  auto* backPress = features ? features->FindFeature<BackPressFeature>() : nullptr;
  if (backPress) backPress->Disable();
}

Engine::Task<> RouterService::Init() {
  co_await loadingScreensModule.Init();
  co_await ShowLoadingScreen(config.StartAppLoadingKey());
}

void RouterService::Dispose() {
  scenesModule.Dispose();
  routerModule.DisposeController();
}

void RouterService::GoTo(RoutKey routKey, LoadingScreenKey loadingScreenKey, bool isFirstRout,
                         std::vector<ArgData> routArgs) {
  const Rout current = currentRout.Value();
  if (current && current->Key() == routKey) return;
  Engine::Detach(ForItself(
      GoToAsync(std::move(routKey), std::move(loadingScreenKey), isFirstRout, std::move(routArgs))));
}

Engine::Task<Rout> RouterService::GoToAsync(RoutKey routKey, LoadingScreenKey loadingScreenKey,
                                            bool isFirstRout, std::vector<ArgData> routArgs) {
  if (!routKey.IsValid()) co_return Rout();
  co_await ShowLoadingScreen(loadingScreenKey);
  co_return co_await loadingScreensModule.HideAfter(Open(routKey, isFirstRout, std::move(routArgs)),
                                                    loadingScreenKey);
}

Engine::Task<Rout> RouterService::Open(RoutKey routKey, bool isFirstRout, std::vector<ArgData> routArgs) {
  routArgsModule.AddArgData(routKey, routArgs);
  Rout container;
  try {
    container = co_await routerModule.GoToAsync(routKey, isFirstRout);
  } catch (...) {
    Engine::Log::CaughtError("RouterService, opening " + RouterConfig::RoutName(routKey));
    routArgsModule.RemoveArgData(routKey);
    throw;
  }
  if (container) {
    currentRout.SetAndNotify(container);
  } else {
    routArgsModule.RemoveArgData(routKey);
  }
  co_return container;
}

bool RouterService::Close(const RoutKey& routKey) {
  const Rout rout = routerModule.FindOpen(routKey);
  return rout && CloseRout(rout);
}

bool RouterService::CloseRout(const Rout& rout) {
  Rout current = currentRout.Value();
  const bool closed = routerModule.TryClose(rout, current);
  if (closed) routArgsModule.RemoveArgData(rout->Key());
  currentRout.SetAndNotify(current);
  onGoBack.OnNext();
  return closed;
}

bool RouterService::OnBackPress() {
  const Rout current = currentRout.Value();
  if (!current || current->Data()->StaysOpen()) return false;
  GoBack();
  return true;
}

Engine::Task<bool> RouterService::LoadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey, Mode mode) {
  const SceneData* scene = config.GetScene(sceneKey);
  if (!scene) co_return false;
  co_return co_await LoadScene(sceneKey, scene->StartRoutKey(), loadingScreenKey, mode);
}

Engine::Task<bool> RouterService::LoadScene(SceneKey sceneKey, RoutKey routKey,
                                            LoadingScreenKey loadingScreenKey, Mode mode) {
  co_await ShowLoadingScreen(loadingScreenKey);
  co_return co_await loadingScreensModule.HideAfter(Enter(sceneKey, routKey, mode), loadingScreenKey);
}

Engine::Task<bool> RouterService::Enter(SceneKey sceneKey, RoutKey routKey, Mode mode) {
  const SceneData* scene = config.GetScene(sceneKey);
  if (!scenesModule.CanLoad(scene)) co_return false;
  if (mode == Mode::Alone) {
    co_await routerModule.UnloadRouts(true);
    co_await UnloadUnusedAssets();
  }
  const bool loaded = co_await scenesModule.LoadScene(scene, mode);
  if (loaded) co_await GoToAsync(routKey, {}, true);
  co_return loaded;
}

Engine::Task<> RouterService::ReloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey, Mode mode) {
  co_await ShowLoadingScreen(loadingScreenKey);
  co_await loadingScreensModule.HideAfter(Reload(sceneKey, mode), loadingScreenKey);
}

Engine::Task<Engine::Done> RouterService::Reload(SceneKey sceneKey, Mode mode) {
  co_await scenesModule.UnloadScene(sceneKey);
  co_await scenesModule.LoadScene(config.GetScene(sceneKey), mode);
  co_await UnloadUnusedAssets();
  co_return Engine::Done();
}

Engine::Task<> RouterService::UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey) {
  co_await ShowLoadingScreen(loadingScreenKey);
  co_await loadingScreensModule.HideAfter(Leave(sceneKey), loadingScreenKey);
}

Engine::Task<Engine::Done> RouterService::Leave(SceneKey sceneKey) {
  co_await routerModule.UnloadRouts();
  co_await scenesModule.UnloadScene(sceneKey);
  co_await UnloadUnusedAssets();
  co_return Engine::Done();
}

}  // namespace Emberfield::Services::Router
