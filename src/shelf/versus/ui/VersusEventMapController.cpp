#include "shelf/versus/ui/VersusEventMapController.h"

#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusEventChestViewController.h"
#include "shelf/versus/ui/VersusEventPointViewController.h"

namespace Quenvale::Clans {
namespace {

// The parts of which a designer builds the map and the chests.
const Engine::ComponentType<VersusEventMapController> versusMapControllerType;
const Engine::ComponentType<VersusEventPointViewController> versusPointViewControllerType;
const Engine::ComponentType<VersusEventChestViewController> versusChestViewControllerType;

}  // namespace
}  // namespace Quenvale::Clans
