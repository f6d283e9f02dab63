#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// Puts one value onto the entity that it comes from, in the place of the last one of its kind. False if
// there is no such kind.
bool StoreModificator(Engine::World& world, Engine::Entity source, Model::ModificatorType type, float value);

}  // namespace Quenvale::Emberfield::ECS
