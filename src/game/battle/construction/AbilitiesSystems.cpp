#include "game/battle/world/SystemBuilder.h"

// These systems only fill their places in kOrder: the abilities of heroes and modules are modificators.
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
