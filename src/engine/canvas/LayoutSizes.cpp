/*
 * Settles an object's wishes along one axis by asking each component that has layout sizes.
 * Minimum, preferred and flexible size are decided separately, so different components can win
 * them.
 */
#include "canvas/LayoutSizes.h"

#include <limits>

#include "scene/SceneObject.h"

namespace Engine {
namespace {

// The size with the highest priority so far.
struct Strongest {
  float value = 0;
  int priority = std::numeric_limits<int>::min();

  void Hear(float other, int otherPriority) {
    // A negative value drops out before its priority counts: -1 at priority 1 leaves 30 at
    // priority 0 standing.
    if (other < 0 || otherPriority < priority) return;
    value = otherPriority > priority ? other : std::max(value, other);
    priority = otherPriority;
  }
};

}  // namespace

LayoutSize WantedSize(const SceneObject& object, Axis axis) {
  Strongest minimum;
  Strongest preferred;
  Strongest flexible;
  for (const auto& component : object.Components()) {
    const LayoutSizes* sizes = component->FindLayoutSizes();
    if (!sizes) continue;
    const LayoutSize size = sizes->SizeAlong(axis);
    const int priority = sizes->LayoutPriority();
    minimum.Hear(size.minimum, priority);
    preferred.Hear(size.preferred, priority);
    flexible.Hear(size.flexible, priority);
  }
  return {minimum.value, std::max(minimum.value, preferred.value), flexible.value};
}

}  // namespace Engine
