#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// The entity of the hero, relic or other source of these modificators; empty if it isn't in the battle.
Engine::Entity FindSource(Engine::World& world, const UpdateModificator& request);

}  // namespace Quenvale::Emberfield::ECS
