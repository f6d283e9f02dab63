#include "libs/lists/InfiniteControllers.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<HorizontalInfiniteController> horizontalInfiniteControllerType;
const Engine::ComponentType<VerticalInfiniteController> verticalInfiniteControllerType;
const Engine::ComponentType<SimpleHorizontalInfiniteController> simpleHorizontal;
const Engine::ComponentType<SimpleVerticalInfiniteController> simpleVertical;

}  // namespace
}  // namespace Quenvale::GameCore
