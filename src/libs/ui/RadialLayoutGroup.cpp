/*
 * Places the children at equal steps of angle on a circle, in child order. All the work is done in
 * ArrangeVertically, as the other layout passes are empty.
 */
#include "libs/ui/RadialLayoutGroup.h"

#include <cmath>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<RadialLayoutGroup> radialLayoutGroupType;
}

void RadialLayoutGroup::Describe(Engine::Fields& field) {
  LayoutGroup::Describe(field);
  ENGINE_FIELDS(field, minAngle, maxAngle, startAngle, startElementAngle, fDistance, autoRotateChild);
}

std::vector<Engine::RectTransform*> RadialLayoutGroup::AllChildren() const {
  std::vector<Engine::RectTransform*> found;
  for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
    const Engine::SceneObject& child = Object().Child(i);
    // Skipped children take no place on the circle, so they leave no gap.
    if (!child.IsDestroyed() && child.FindRect()) found.push_back(child.FindRect());
  }
  return found;
}

void RadialLayoutGroup::ArrangeVertically() {
  constexpr Engine::Vector2 middle{0.5f, 0.5f};
  const auto all = AllChildren();
  // Divided by the number of children, so the end of the range stays free: four children over 360
  // degrees stand at 0, 90, 180 and 270, and none at 360. Without children the step is useless,
  // but the loop doesn't run.
  const float step = (maxAngle - minAngle) / static_cast<float>(all.size());
  float angle = startAngle;
  for (Engine::RectTransform* child : all) {
    const float radians = Engine::ToRadians(angle);
    child->SetPivot(middle);
    child->SetAnchors(middle, middle);
    child->SetLocalPosition({std::cos(radians) * fDistance, std::sin(radians) * fDistance});
    if (autoRotateChild) child->SetLocalRotation({0, 0, angle + startElementAngle});
    angle += step;
  }
}

// While autoRotateChild is on, the next arranging turns the children again.
void RadialLayoutGroup::ResetChildRotation() {
  for (Engine::RectTransform* child : AllChildren()) child->SetLocalRotation({});
}

}  // namespace Quenvale::GameCore
