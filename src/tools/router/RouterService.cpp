/*
 * Runs each navigation in the same frame: show the loading screen, do the work through the route
 * and scene modules, then hide the loading screen. Open, Enter and UnloadScene are these frames,
 * while OpenNow, EnterNow and LeaveNow do the work. The router can be disposed of during the wait
 * for the loading screen, so each of the latter checks for that first. Observers of currentRout
 * are notified once a route has opened or been returned to.
 */
#include "tools/router/RouterService.h"

#include <stdexcept>
#include <utility>

#include "libs/model/ResourceUtils.h"

namespace ToolsCollection::Router {
namespace {

const Engine::SettingsType<RouterServiceInstaller> routerServiceInstallerType;

const RouterConfig& Given(const RouterConfig* config) {
  if (!config) throw std::runtime_error("The router's installer names no RouterConfig");
  return *config;
}

}  // namespace

using CustomEditor::Models::ResourceUtils::UnloadUnusedAssets;
using Rout = IRouterService::Rout;

IRouterService& CoreRouter() {
  const auto router = ServiceLocator::Get<IRouterService>();
  if (!router) throw std::runtime_error("There is no router in the root \"core\"");
  return *router;
}

// The base class is initialised before the members, so Given throws on a null config before the
// member initialisers dereference it.
RouterService::RouterService(const RouterConfig* config)
    : Service(&Given(config)),
      routerModule(*config, viewModelsModule),
      loadingScreensModule(config->LoadingScreenControllerAsset(),
                           [config](const std::string& key) { return config->GetLoadingScreen(key); }) {
  backPressModule.OnBackPress().Subscribe(*this, [this] { OnBackPress(); });
}

Engine::Task<bool> RouterService::Init() {
  co_await loadingScreensModule.Init();
  // Init itself doesn't hide this screen again.
  co_await loadingScreensModule.Show(config->StartAppLoadingKey());
  co_return co_await Inited();
}

void RouterService::Dispose() {
  // Ended first, so that a navigation still waiting for its loading screen fails in
  // ThrowWhenDisposed instead of opening a route.
  lifetime.End();
  scenesModule.Dispose();
  // Closes the screens and their view models while the controller that holds the screens still
  // exists.
  routerModule.ClearRouts();
  routerModule.DisposeController();
  viewModelsModule.Dispose();
  backPressModule.Dispose();
  loadingScreensModule.Dispose();
}

// If GoBack closes nothing, asks whether to leave the program: the top route is the last one, or refuses.
void RouterService::OnBackPress() {
  // With one route open, GoBack returns false and the exit route goes on top. The next press then
  // finds two routes and closes the exit route, unless its screen refuses.
  if (!GoBack()) GoTo<ExitRVM>();
}

bool RouterService::GoBack() {
  // Null means that nothing closed, so currentRout stays as it is. With A below B, closing B
  // returns A.
  const Rout next = routerModule.TryGoBack();
  if (next) currentRout.SetAndNotify(next);
  return bool(next);
}

void RouterService::ThrowWhenDisposed() const {
  if (!lifetime.Alive()) throw std::runtime_error("The router was disposed of meanwhile");
}

Engine::Task<Rout> RouterService::Open(NewRVM newRVM, bool isFirstRout, LoadingScreenKey loadingScreenKey) {
  const Navigation navigation = Begin();
  co_await loadingScreensModule.Show(loadingScreenKey);
  co_return co_await loadingScreensModule.HideAfter(OpenNow(std::move(newRVM), isFirstRout),
                                                    loadingScreenKey);
}

Engine::Task<Rout> RouterService::OpenNow(NewRVM newRVM, bool isFirstRout) {
  ThrowWhenDisposed();
  const Rout rout = co_await routerModule.GoToAsync(std::move(newRVM), isFirstRout);
  currentRout.SetAndNotify(rout);
  co_return rout;
}

Engine::Task<bool> RouterService::Enter(SceneKey sceneKey, Mode sceneMode, LoadingScreenKey loadingScreenKey,
                                        NewRVM newRVM) {
  const Navigation navigation = Begin();
  co_await loadingScreensModule.Show(loadingScreenKey);
  co_return co_await loadingScreensModule.HideAfter(EnterNow(sceneKey, sceneMode, std::move(newRVM)),
                                                    loadingScreenKey);
}

Engine::Task<bool> RouterService::EnterNow(SceneKey sceneKey, Mode sceneMode, NewRVM newRVM) {
  ThrowWhenDisposed();
  const SceneData* scene = config->GetScene(sceneKey);
  // Checked before anything is unloaded, so an unknown or already loaded scene leaves the open
  // routes untouched.
  if (!scenesModule.CanLoad(scene)) co_return false;
  if (sceneMode == Mode::Alone) {
    // A scene loaded alone replaces the others, so the controller goes too and the next route
    // loads a new one. In other modes the old screens stay until OpenNow has the new route ready.
    co_await routerModule.UnloadRouts(true);
    co_await UnloadUnusedAssets();
  }
  const bool loaded = co_await scenesModule.LoadScene(scene, sceneMode);
  // The first-route flag makes this route replace any that are still open.
  if (loaded) co_await OpenNow(std::move(newRVM), true);
  co_return loaded;
}

Engine::Task<> RouterService::UnloadScene(SceneKey sceneKey, LoadingScreenKey loadingScreenKey) {
  const Navigation navigation = Begin();
  co_await loadingScreensModule.Show(loadingScreenKey);
  co_await loadingScreensModule.HideAfter(LeaveNow(sceneKey), loadingScreenKey);
}

Engine::Task<Engine::Done> RouterService::LeaveNow(SceneKey sceneKey) {
  ThrowWhenDisposed();
  // False keeps the controller for later routes. Screens go first, then the scene, and unused
  // assets last, when neither holds on to them any more.
  co_await routerModule.UnloadRouts(false);
  co_await scenesModule.UnloadScene(sceneKey);
  co_await UnloadUnusedAssets();
  co_return Engine::Done();
}

}  // namespace ToolsCollection::Router
