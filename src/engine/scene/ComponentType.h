#pragma once

#include "data/TypeRegister.h"
#include "scene/Component.h"

namespace Engine {

// Registers a component type for scenes and templates. The lower its `order`, the earlier its hooks run.
template <class T>
using ComponentType = Entered<Component, T>;

}  // namespace Engine
