#include "navigation/router/RouterController.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "frame/Wait.h"
#include "navigation/router/LoadedComponent.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::ComponentType<RouterController> type;

}  // namespace

void RouterController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, lockUserControlArea, routTransform, globalRoutTransform, uiCameraTag);
}

Engine::Task<Engine::Ref<RoutContainer>> RouterController::GetOrCreateContainer(const RoutData& routData,
                                                                                int sortOrder) {
  Engine::Ref<RoutContainer> container = GetContainer(routData.Key());
  if (!container) container = co_await CreateContainer(routData);
  container->ResetDeactiveTime();
  container->SetSortOrder(sortOrder);
  co_return container;
}

Engine::Ref<RoutContainer> RouterController::GetContainer(const RoutKey& routKey) const {
  const auto found = routs.find(routKey);
  return found == routs.end() ? Engine::Ref<RoutContainer>() : found->second.container;
}

Engine::Task<Engine::Ref<RoutContainer>> RouterController::CreateContainer(const RoutData& routData) {
  auto asset = routData.Asset();
  const bool isGlobal = dynamic_cast<const GlobalRoutData*>(&routData) != nullptr;
  asset.SetParent(isGlobal ? globalRoutTransform : routTransform);
  co_await asset.LoadAsync();

  const auto container = LoadedComponent<RoutContainer, Engine::Canvas, Engine::CanvasGroup>(asset);
  routs[routData.Key()] = {container, asset};
  container->Canvas().SetMode(routData.RenderMode());
  if (routData.RenderMode() == Engine::Canvas::Mode::Camera) container->Canvas().SetCamera(UICamera());
  co_return container;
}

Engine::Ref<Engine::Camera> RouterController::UICamera() {
  if (!uiCamera) {
    const Engine::SceneObject* tagged = Engine::The<Engine::Scenes>().FindTagged(uiCameraTag);
    if (tagged) uiCamera = tagged->Find<Engine::Camera>();
  }
  return uiCamera;
}

Engine::Task<> RouterController::UnloadRouts() {
  std::vector<Engine::Task<>> releases;
  for (auto& [key, loaded] : std::exchange(routs, {})) releases.push_back(loaded.asset.ReleaseAsync());
  co_await Engine::All(std::move(releases));
}

void RouterController::Dispose() {
  Engine::Detach(UnloadRouts());
}

void RouterController::OnFrame() {
  const std::int64_t now = Quenvale::GameCore::Features::Chronometer::TimeModule::TotalTime();
  if (now - lastCheckTime < routBuffer.checkTimer) return;
  lastCheckTime = now;
  if (std::ssize(routs) > routBuffer.maxContainerCount) ReleaseOldContainers(now);
}

// Of those that were closed long ago, the last ones go first.
void RouterController::ReleaseOldContainers(std::int64_t now) {
  std::vector<Engine::Ref<RoutContainer>> old;
  for (const auto& [key, loaded] : routs) {
    const auto& container = loaded.container;
    if (container && container->IsDeactive() && now - container->DeactiveTime() >= routBuffer.maxLifeTime) {
      old.push_back(container);
    }
  }
  std::ranges::sort(old, std::greater(), [](const auto& container) { return container->DeactiveTime(); });
  if (std::ssize(old) > routBuffer.releaseCount) old.resize(routBuffer.releaseCount);
  for (const auto& container : old) routs.extract(container->Key()).mapped().asset.Release();
}

}  // namespace Emberfield::Services::Router
