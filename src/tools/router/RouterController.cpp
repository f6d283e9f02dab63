/*
 * Creates route screens on demand and reuses them by route id. Init must come first for closed
 * screens to be released: it creates the timer that OnFrame advances and that triggers each check.
 */
#include "tools/router/RouterController.h"

#include "application/Application.h"
#include "frame/Clock.h"
#include "libs/catalog/LoadedComponent.h"
#include "scene/ComponentType.h"

namespace ToolsCollection::Router {
namespace {

const Engine::ComponentType<RouterController> routerControllerType;

}  // namespace

void RouterController::Init(const RouterConfig& config) {
  routBuffer = config.RoutBuffer();
  updateTimer.emplace(routBuffer.checkTime);
  updateTimer->SubscribeToComplete(*this, [this] { CheckRoutsLifetime(); });
}

Engine::Task<Engine::Ref<RoutContainer>> RouterController::GetOrCreateContainer(const RoutData& routData) {
  auto container = screens.Find(routData.Id());
  if (!container) {
    auto asset = routData.Asset();
    // The parent is set before loading, so that the screen is made below this controller's object.
    asset.SetParent(Object());
    co_await asset.LoadAsync();
    container = Quenvale::GameCore::LoadedComponent<RoutContainer, Engine::Canvas>(asset);
    screens.Add(routData.Id(), container, asset);
  }
  // Also done for a reused screen: its closing time, say 50, becomes -1, so it counts as active
  // while it is prepared.
  container->SetRoutData(routData);
  co_return container;
}

void RouterController::OnFrame() {
  if (updateTimer) updateTimer->Tick(Engine::The<Engine::Clock>().RealFrameTime());
}

void RouterController::CheckRoutsLifetime() {
  screens.ReleaseOld(routBuffer, Engine::The<Engine::Clock>().RealTime());
  // Starts the next interval; the timer is set up once, in Init.
  updateTimer->Restart();
}

}  // namespace ToolsCollection::Router
