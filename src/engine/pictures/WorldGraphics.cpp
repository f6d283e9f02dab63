#include "pictures/WorldGraphics.h"

#include <algorithm>
#include <tuple>

#include "application/Log.h"
#include "pictures/Camera.h"
#include "pictures/Painter.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

bool IsShown(const Component& component) {
  return component.IsRunning() && component.HasStarted() && !component.IsDestroyed();
}

float DepthOf(const SceneObject& object) {
  float depth = 0;
  for (const SceneObject* each = &object; each; each = each->Parent())
    depth += each->GetTransform().LocalPosition().z;
  return depth;
}

}  // namespace

void WorldGraphics::ListVisible() {
  visible.clear();
  for (WorldGraphic* graphic : graphics) {
    if (!IsShown(*graphic)) continue;
    visible.push_back({graphic->GetSortingLayer(), graphic->SortingOrder(), DepthOf(graphic->Object()),
                       graphic->TreeOrder(), graphic});
  }
  std::sort(visible.begin(), visible.end(), [](const Visible& a, const Visible& b) {
    return std::tie(a.layer, a.order, b.depth, a.treeOrder) <
           std::tie(b.layer, b.order, a.depth, b.treeOrder);
  });

  visibleCameras.clear();
  std::copy_if(cameras.begin(), cameras.end(), std::back_inserter(visibleCameras),
               [](const Camera* camera) { return IsShown(*camera); });
  std::sort(visibleCameras.begin(), visibleCameras.end(), [](const Camera* a, const Camera* b) {
    return std::pair(a->Order(), a->TreeOrder()) < std::pair(b->Order(), b->TreeOrder());
  });
}

void WorldGraphics::Draw(Painter& painter) {
  ListVisible();
  const Painter::State screen = painter.GetState();
  for (const Camera* camera : visibleCameras) {
    painter.SetState(screen);
    painter.Fill(screen.clip, camera->ClearColor());
    Painter::State state = screen;
    const Placement toScreen = camera->WorldToScreen();
    for (const Visible& each : visible) {
      state.placement = toScreen * each.graphic->Object().GetTransform().WorldPlacement();
      painter.SetState(state);
      Guarded("drawing", [&] { each.graphic->Draw(painter); });
    }
  }
  painter.SetState(screen);
}

Ref<WorldGraphic> WorldGraphics::FindHit(Vector2 screenPoint) {
  ListVisible();
  for (auto camera = visibleCameras.rbegin(); camera != visibleCameras.rend(); ++camera) {
    const Vector2 point = (*camera)->ToWorld(screenPoint);
    for (auto each = visible.rbegin(); each != visible.rend(); ++each) {
      if (each->graphic->IsHit(each->graphic->Object().GetTransform().ToLocal(point))) return *each->graphic;
    }
  }
  return {};
}

Ref<Camera> WorldGraphics::MainCamera() const {
  Camera* main = nullptr;
  for (Camera* camera : cameras) {
    if (!camera->IsRunning() || camera->IsDestroyed()) continue;
    if (!main || camera->Order() < main->Order()) main = camera;
  }
  return main;
}

}  // namespace Engine
