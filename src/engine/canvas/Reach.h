#pragma once

#include <optional>

#include "scene/SceneObject.h"

namespace Engine {

// The area that holds all that can be seen or pressed of an object and of everything below it, in the object's
// points; none if nobody can tell. It is kept until something in it changes, so asking costs next to nothing.
std::optional<Rectangle> ReachOf(const SceneObject& object);

}  // namespace Engine
