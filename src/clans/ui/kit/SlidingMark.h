#pragma once

#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// Moves a mark into the right end of its row, or out behind it.
void SlideMark(Engine::SceneObject& mark, bool in, bool atOnce = false);

}  // namespace Quenvale::Clans
