/*
 * Defines a ComponentType for PressCatcher, whose behaviour is in its header.
 */
#include "canvas/PressCatcher.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {
const ComponentType<PressCatcher> pressCatcherType;
}
}  // namespace Engine
