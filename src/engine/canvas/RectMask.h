#pragma once

#include "scene/Component.h"

namespace Engine {

// Clips everything below its object to the object's rectangle: what lies outside can't be seen or pressed.
class RectMask final : public Component {};

}  // namespace Engine
