#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "scene/Geometry.h"

namespace Engine {

class SceneObject;

// How far a UI object reaches, with all that is below it: nothing of it can be seen or pressed outside of
// these areas. They are in the object's points. Where there is none, nobody can tell.
struct Reach {
  using Area = std::optional<Rectangle>;

  Area whole;
  std::vector<Area> children;  // of each, in their order

  // For which it holds.
  std::uint32_t treeRevision = 0;
  Vector2 size;
};

// Of an active object with a rectangle. It is found anew only if something in it has changed.
const Reach& ReachOf(const SceneObject& object);

}  // namespace Engine
