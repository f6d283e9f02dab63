#pragma once

#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// Slides a mark in at the right end of its row, or out again.
void SlideMark(Engine::SceneObject& mark, bool in, bool atOnce = false);

}  // namespace Quenvale::Clans
