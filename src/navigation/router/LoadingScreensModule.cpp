/*
 * Shows at most one loading screen at a time. `currentKey` is the lock: Show takes it, Prepare
 * gives it back if no screen comes, and Hide frees it after fading. Init must have finished first,
 * since Show works through the controller that it loads.
 */
#include "navigation/router/LoadingScreensModule.h"

#include "libs/catalog/LoadedComponent.h"
#include "scene/SceneObject.h"

namespace Emberfield::Services::Router {

Engine::Task<> LoadingScreensModule::Init() {
  co_await controllerAsset.LoadAsync();
  controller = Quenvale::GameCore::LoadedComponent<LoadingScreensController>(controllerAsset);
  controller->Object().SetName("--- Loading Screen Controller ---");
}

Engine::Task<> LoadingScreensModule::Show(std::string screenKey) {
  if (screenKey.empty() || !currentKey.empty()) co_return;
  // Taken before the first co_await, so that a second Show during the loading returns at once.
  currentKey = screenKey;
  const auto screen = co_await Prepare(screenKey);
  if (!screen) co_return;
  screen->Object().SetActive(true);
  co_await screen->Fade(1);
}

// Clears `currentKey` if the screen can't be shown: otherwise none could be shown later.
Engine::Task<Engine::Ref<LoadingScreenContainer>> LoadingScreensModule::Prepare(std::string screenKey) {
  Engine::Ref<LoadingScreenContainer> screen;
  try {
    screen = co_await controller->GetOrCreateScreen(screenKey, findRecord(screenKey));
  } catch (...) {
    currentKey.clear();
    // A screen whose Init threw is already stored in the controller, so it is found here and
    // hidden.
    if (const auto broken = controller->GetScreen(screenKey)) broken->Object().SetActive(false);
    throw;
  }
  if (!screen) currentKey.clear();
  co_return screen;
}

Engine::Task<> LoadingScreensModule::Hide() {
  if (currentKey.empty()) co_return;
  const auto screen = controller->GetScreen(currentKey);
  if (!screen) co_return;
  co_await screen->Fade(0);
  screen->Object().SetActive(false);
  // Freed last: a Show during the fade-out does nothing.
  currentKey.clear();
}

void LoadingScreensModule::Dispose() {
  // The screens go before the asset that their controller came from.
  if (controller) controller->Dispose();
  controllerAsset.Release();
  currentKey.clear();
}

}  // namespace Emberfield::Services::Router
