/*
 * Defines a ComponentType for RectMask, a class without members.
 */
#include "canvas/RectMask.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {
const ComponentType<RectMask> rectMaskType;
}
}  // namespace Engine
