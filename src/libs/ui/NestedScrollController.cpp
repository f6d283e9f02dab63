/*
 * Defines the component type of NestedScrollController, whose methods are all in the header.
 */
#include "libs/ui/NestedScrollController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<NestedScrollController> nestedScrollControllerType;
}
}  // namespace Quenvale::GameCore
