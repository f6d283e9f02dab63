/*
 * Keeps loading screens by key and creates them on first demand. A screen comes either from the
 * scene, taken over in OnCreated, or from its template in GetOrCreateScreen. Both ways end in
 * `screens`, which later calls read and Dispose empties.
 */
#include "navigation/router/LoadingScreensController.h"

#include <utility>

#include "application/Application.h"
#include "libs/catalog/LoadedComponent.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::ComponentType<LoadingScreensController> loadingScreensControllerType;

}  // namespace

void LoadingScreensController::OnCreated() {
  Object().SurviveSceneLoads();
  const auto shown = Engine::The<Engine::Scenes>().FindFirst<LoadingScreenContainer>();
  if (shown) TakeOver(*shown);
}

void LoadingScreensController::TakeOver(LoadingScreenContainer& screen) {
  // Leaves `asset` empty, which is why Dispose has to destroy this screen's object itself.
  screens[screen.Key()].screen = screen;
  // Read before SetParent: afterwards Parent would give `container`, and that would be destroyed.
  Engine::SceneObject* formerParent = screen.Object().Parent();
  screen.Object().SetParent(container.Find());
  screen.Object().Rect().Fill();
  screen.Object().Rect().SetLocalScale(1);
  if (formerParent) Engine::Destroy(*formerParent);
}

Engine::Task<Engine::Ref<LoadingScreenContainer>> LoadingScreensController::GetOrCreateScreen(
    std::string screenKey, const LoadingScreenData* screenData) {
  auto screen = GetScreen(screenKey);
  if (!screen && !screenData) co_return screen;
  if (!screen) {
    auto asset = screenData->Asset();
    asset.SetParent(container);
    co_await asset.LoadAsync();
    // Throws before the map is touched, so a bad template leaves no entry and the next call tries
    // again.
    screen = Quenvale::GameCore::LoadedComponent<LoadingScreenContainer>(asset);
    screens[screenKey] = {screen, asset};
  }
  co_await screen->Init();
  co_return screen;
}

Engine::Ref<LoadingScreenContainer> LoadingScreensController::GetScreen(const std::string& screenKey) const {
  const auto found = screens.find(screenKey);
  return found == screens.end() ? Engine::Ref<LoadingScreenContainer>() : found->second.screen;
}

void LoadingScreensController::Dispose() {
  // The map is emptied first, so the call from OnDestroyed after an earlier Dispose finds nothing
  // to do.
  for (auto& [key, loaded] : std::exchange(screens, {})) {
    loaded.asset.Release();
    if (loaded.screen) Engine::Destroy(loaded.screen->Object());
  }
}

}  // namespace Emberfield::Services::Router
