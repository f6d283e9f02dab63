#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// Sets a modificator on the entity of its source. Types that share a component, such as Skill2Duration and
// Skill3Duration, replace each other there. Returns false if `type` has no component.
bool StoreModificator(Engine::World& world, Engine::Entity source, Model::ModificatorType type, float value);

}  // namespace Quenvale::Emberfield::ECS
