#pragma once

#include <algorithm>

#include "data/Names.h"
#include "scene/Geometry.h"

namespace Engine {

class SceneObject;

enum class Axis { Horizontal, Vertical };
ENGINE_NAMES(Axis, Horizontal, Vertical)

inline float& Along(Axis axis, Vector2& vector) {
  return axis == Axis::Horizontal ? vector.x : vector.y;
}
inline float Along(Axis axis, const Vector2& vector) {
  return axis == Axis::Horizontal ? vector.x : vector.y;
}

// The size that a component wants for its object in one direction. Negative means: no opinion.
struct LayoutSize {
  float minimum = -1;
  float preferred = -1;
  float flexible = -1;  // its share of the room left over

  bool operator==(const LayoutSize&) const = default;
};

// Implemented by components that have an opinion on the size of their object: texts, pictures, layouts.
class LayoutSizes {
 public:
  virtual ~LayoutSizes() = default;

  // Called in each frame in which something near the object has changed, so keep results that take long to
  // compute. If the result changes, call Component::MarkTreeChanged. Layouts set widths before they use
  // heights: a text can wrap at Object().Rect().Size().x.
  virtual LayoutSize SizeAlong(Axis axis) const = 0;
  // The highest priority with an opinion decides; among equals, the largest size does.
  virtual int LayoutPriority() const { return 0; }
  // Whether layouts above leave the object out.
  virtual bool IgnoresLayout() const { return false; }
};

// What all components of an object want together: never negative, and the preferred size at least the
// minimum.
LayoutSize WantedSize(const SceneObject& object, Axis axis);

}  // namespace Engine
