#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// Sets a modificator on the entity of its source, where it replaces the last one of its kind. Returns false
// if there is no such kind.
bool StoreModificator(Engine::World& world, Engine::Entity source, Model::ModificatorType type, float value);

}  // namespace Quenvale::Emberfield::ECS
