#include "game/input/TapCollider.h"

#include "canvas/ScreenPoints.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<TapCollider> tapColliderType;

}  // namespace

bool TapCollider::TakesPressAt(Engine::Vector2 screenPoint) const {
  const Engine::Rectangle area = Object().Rect().LocalRect();
  if (area.IsEmpty()) return false;
  const Engine::Vector2 fromCenter = Engine::ScreenToLocal(Object(), screenPoint) - area.Center();
  return Engine::Vector2(fromCenter.x / area.Width(), fromCenter.y / area.Height()).Length() <= 0.5f;
}

}  // namespace Quenvale::Emberfield
