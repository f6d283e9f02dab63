#pragma once

#include "data/TypeRegister.h"
#include "scene/Component.h"

namespace Engine {

// Makes a component known to scenes and templates. The order number comes before the order of the tree in all
// hooks: lower is earlier.
template <class T>
using ComponentType = Entered<Component, T>;

}  // namespace Engine
