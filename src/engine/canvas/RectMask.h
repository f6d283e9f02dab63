#pragma once

#include "scene/Component.h"

namespace Engine {

// Hides what reaches beyond its object's rectangle, of everything below the object, and keeps presses off it.
class RectMask final : public Component {};

}  // namespace Engine
