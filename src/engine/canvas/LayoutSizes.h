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

// What somebody wants an object to measure in one direction. Negative means: no opinion.
struct LayoutSize {
  float minimum = -1;
  float preferred = -1;
  float flexible = -1;  // its share of what is left over

  bool operator==(const LayoutSize&) const = default;
};

// What components implement that have an opinion on the size of their object: texts, pictures, layouts.
class LayoutSizes {
 public:
  virtual ~LayoutSizes() = default;

  // Asked in each frame in which something around has changed, so what takes long to find out has to be kept.
  // Another answer has to be announced by Component::MarkTreeChanged. Widths are settled before heights are
  // asked for: a text can wrap at Object().Rect().Size().x.
  virtual LayoutSize SizeAlong(Axis axis) const = 0;
  // The highest one with an opinion counts; among equals, the largest size does.
  virtual int LayoutPriority() const { return 0; }
  // The object goes its own way: layouts above leave it out.
  virtual bool IgnoresLayout() const { return false; }
};

// What the components of an object make together: never negative, and the preferred size is at least the
// minimum.
LayoutSize WantedSize(const SceneObject& object, Axis axis);

}  // namespace Engine
