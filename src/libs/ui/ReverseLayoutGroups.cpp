#include "libs/ui/ReverseLayoutGroups.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<ReverseGridLayoutGroup> grid;
const Engine::ComponentType<ReverseHorizontalLayoutGroup> horizontal;
const Engine::ComponentType<ReverseVerticalLayoutGroup> vertical;
}  // namespace
}  // namespace Quenvale::GameCore
