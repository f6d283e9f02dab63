#include "game/battle/world/SystemBuilder.h"

// What heroes and modules are able to acts through their modificators alone, so there is nothing to do here.
namespace Quenvale::Emberfield::ECS {
namespace {

class UpdateModulesAbilitiesSystem final : public Engine::System {};
class UpdateTowerUnitsAbilitiesSystem final : public Engine::System {};

const SystemBuilder builders[] = {
    SystemBuilder::For<UpdateModulesAbilitiesSystem>(),
    SystemBuilder::For<UpdateTowerUnitsAbilitiesSystem>(),
};

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
