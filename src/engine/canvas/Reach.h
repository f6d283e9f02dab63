#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "scene/Geometry.h"

namespace Engine {

class SceneObject;

// How far a UI object reaches, with everything below it: outside of these areas, nothing of it can be seen or
// pressed. They are in the object's local points, and empty if the reach isn't known.
struct Reach {
  using Area = std::optional<Rectangle>;

  Area whole;
  std::vector<Area> children;  // in their order

  // The object's state when they were computed.
  std::uint32_t treeRevision = 0;
  Vector2 size;
};

// The object must be active and have a rectangle. Its reach is only computed again after a change.
const Reach& ReachOf(const SceneObject& object);

}  // namespace Engine
