/*
 * Converts points between local, world and screen coordinates. ViewOf picks the placement from
 * world to screen: the root canvas's view if there is one, else the main camera's, else a default
 * Placement. Conversions between local and screen points pass through the world.
 */
#include "canvas/ScreenPoints.h"

#include "canvas/Canvas.h"
#include "pictures/Camera.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

Placement ViewOf(const SceneObject& object) {
  if (const auto canvas = Canvas::RootOf(object)) return canvas->View();
  const auto camera = Camera::Main();
  return camera ? camera->WorldToScreen() : Placement{};
}

}  // namespace

Vector2 WorldToScreen(const SceneObject& object, Vector2 worldPoint) {
  return ViewOf(object).Apply(worldPoint);
}

Vector2 ScreenToWorld(const SceneObject& object, Vector2 screenPoint) {
  return ViewOf(object).Inverse().Apply(screenPoint);
}

Vector2 LocalToScreen(const SceneObject& object, Vector2 localPoint) {
  return WorldToScreen(object, object.GetTransform().ToWorld(localPoint));
}

Vector2 ScreenToLocal(const SceneObject& object, Vector2 screenPoint) {
  return object.GetTransform().ToLocal(ScreenToWorld(object, screenPoint));
}

// A rotation can make any corner the outermost, so all four count. A square from (0, 0) to (2, 2),
// turned by 45 degrees, spans x from -1.41 to 1.41; its min and max corners alone would give no
// width.
Rectangle AreaAround(const Rectangle& area, const Placement& placement) {
  const Vector2 first = placement.Apply(area.min);
  Rectangle around{first, first};
  for (const Vector2 corner : {Vector2{area.max.x, area.min.y}, area.max, Vector2{area.min.x, area.max.y}}) {
    const Vector2 point = placement.Apply(corner);
    around = around.Around({point, point});
  }
  return around;
}

Rectangle AreaOnScreen(const SceneObject& object) {
  return AreaAround(object.Rect().LocalRect(), ViewOf(object) * object.GetTransform().WorldPlacement());
}

}  // namespace Engine
