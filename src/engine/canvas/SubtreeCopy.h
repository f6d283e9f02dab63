#pragma once

#include "scene/SceneObject.h"

namespace Engine {

// Makes a picture of an object as it looks now, with all that is visible below it, and puts it exactly over
// the original. It takes presses where the original does, but has no behaviour of its own: whoever makes it
// adds what should happen. It hangs on the lower left corner of its new parent.
SceneObject& CopySubtree(const SceneObject& original, SceneObject& parent);

}  // namespace Engine
