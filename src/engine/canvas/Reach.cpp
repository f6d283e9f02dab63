#include "canvas/Reach.h"

#include "canvas/Graphic.h"
#include "canvas/ScreenPoints.h"

namespace Engine {
namespace {

std::optional<Rectangle> FindReach(const SceneObject& object) {
  Rectangle area = object.Rect().LocalRect();
  for (const auto& component : object.Components()) {
    const auto* graphic = dynamic_cast<const Graphic*>(component.get());
    if (!graphic || !graphic->Enabled() || graphic->IsDestroyed()) continue;
    const auto drawn = graphic->Reach();
    if (!drawn) return std::nullopt;
    area = area.Around(*drawn);
  }
  for (std::size_t i = 0; i < object.ChildCount(); ++i) {
    const SceneObject& child = object.Child(i);
    if (!child.IsActive() || child.IsDestroyed()) continue;
    const auto below = ReachOf(child);
    if (!below) return std::nullopt;
    area = area.Around(AreaAround(*below, child.GetTransform().LocalPlacement()));
  }
  return area;
}

}  // namespace

std::optional<Rectangle> ReachOf(const SceneObject& object) {
  const RectTransform* rect = object.FindRect();
  if (!rect || !object.IsActive()) return std::nullopt;  // what is off doesn't mark all that changes
  RectTransform::Reach& known = rect->reach;
  const Vector2 size = rect->Size();
  if (known.revision != object.TreeRevision() || known.size != size) {
    known = {object.TreeRevision(), size, FindReach(object)};
  }
  return known.area;
}

}  // namespace Engine
