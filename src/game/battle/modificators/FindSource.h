#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// The entity of the hero, module, relic, ... whose modificators these are. None if that is not in the
// battle.
Engine::Entity FindSource(Engine::World& world, const UpdateModificator& request);

}  // namespace Quenvale::Emberfield::ECS
