/*
 * Looks for a route's screen in the cache by the route's id and loads its template if there is
 * none. Either way the screen leaves here with its closing time cleared and its sort order set,
 * but not yet active. On the game clock, OnFrame has the cache release old screens.
 */
#include "navigation/router/RouterController.h"

#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "libs/catalog/LoadedComponent.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::ComponentType<RouterController> routerControllerType;

}  // namespace

void RouterController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, lockUserControlArea, routTransform, globalRoutTransform, uiCameraTag);
}

Engine::Task<Engine::Ref<RoutContainer>> RouterController::GetOrCreateContainer(const RoutData& routData,
                                                                                int sortOrder) {
  Engine::Ref<RoutContainer> container = screens.Find(routData.Id());
  if (!container) container = co_await CreateContainer(routData);
  // The screen's Init may take many frames after this. With the old closing time, IsDeactive would
  // still call it closed meanwhile.
  container->ResetDeactiveTime();
  container->SetSortOrder(sortOrder);
  co_return container;
}

Engine::Task<Engine::Ref<RoutContainer>> RouterController::CreateContainer(const RoutData& routData) {
  auto asset = routData.Asset();
  // The type of the record decides the parent, not one of its fields.
  const bool isGlobal = dynamic_cast<const GlobalRoutData*>(&routData) != nullptr;
  asset.SetParent(isGlobal ? globalRoutTransform : routTransform);
  co_await asset.LoadAsync();

  const auto container =
      Quenvale::GameCore::LoadedComponent<RoutContainer, Engine::Canvas, Engine::CanvasGroup>(asset);
  // Added only once loaded, so after an error the cache has no entry and the next opening loads
  // again.
  screens.Add(routData.Id(), container, asset);
  container->Canvas().SetMode(routData.RenderMode());
  if (routData.RenderMode() == Engine::Canvas::Mode::Camera) container->Canvas().SetCamera(UICamera());
  co_return container;
}

Engine::Ref<Engine::Camera> RouterController::UICamera() {
  // A failed search isn't remembered: each call searches again until a tagged camera is found.
  if (!uiCamera) {
    const Engine::SceneObject* tagged = Engine::The<Engine::Scenes>().FindTagged(uiCameraTag);
    if (tagged) uiCamera = tagged->Find<Engine::Camera>();
  }
  return uiCamera;
}

void RouterController::OnFrame() {
  const std::int64_t now = Quenvale::GameCore::Features::Chronometer::TimeModule::TotalTime();
  // With a checkTimer of 20 and the last check at 100, second 119 returns here and 120 checks.
  if (now - lastCheckTime < routBuffer.checkTimer) return;
  lastCheckTime = now;
  screens.ReleaseOld(routBuffer, now);
}

}  // namespace Emberfield::Services::Router
