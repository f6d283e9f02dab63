#include "clans/ui/perks/PerksController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PerksController> perksControllerType;
const Engine::ComponentType<PerkSpawnController> perkSpawnControllerType;
const Engine::ComponentType<PerkMarkController> perkMarkControllerType;

}  // namespace
}  // namespace Quenvale::Clans
