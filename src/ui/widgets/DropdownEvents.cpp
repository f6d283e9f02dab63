#include "ui/widgets/DropdownEvents.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<DropdownEvents> dropdownEventsType;

}  // namespace

void DropdownEvents::OnFrame() {
  const std::size_t childCount = Object().ChildCount();
  if (std::exchange(oldChildCount, childCount) != childCount) OnDropdownStateChanged.Raise(childCount != 1);
}

}  // namespace Quenvale::GameCore::Views
