/*
 * Defines the component types of the grid, horizontal and vertical reversed layouts; the reversing
 * itself is in the header.
 */
#include "libs/ui/ReverseLayoutGroups.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<ReverseGridLayoutGroup> grid;
const Engine::ComponentType<ReverseHorizontalLayoutGroup> reverseHorizontalLayoutGroupType;
const Engine::ComponentType<ReverseVerticalLayoutGroup> reverseVerticalLayoutGroupType;
}  // namespace
}  // namespace Quenvale::GameCore
