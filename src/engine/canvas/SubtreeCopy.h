#pragma once

#include "scene/SceneObject.h"

namespace Engine {

// Copies how an object looks now, with everything visible below it, and puts the copy exactly over the
// original. The copy takes presses, but the caller has to add what they do. It is anchored to the lower left
// corner of `parent`.
SceneObject& CopySubtree(const SceneObject& original, SceneObject& parent);

}  // namespace Engine
