#include "clans/ui/versus/VersusEventMapController.h"

#include "clans/ui/versus/VersusEventChestViewController.h"
#include "clans/ui/versus/VersusEventPointViewController.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

// The parts of which a designer builds the map and the chests.
const Engine::ComponentType<VersusEventMapController> versusMapControllerType;
const Engine::ComponentType<VersusEventPointViewController> versusPointViewControllerType;
const Engine::ComponentType<VersusEventChestViewController> versusChestViewControllerType;

}  // namespace
}  // namespace Quenvale::Clans
