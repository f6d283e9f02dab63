#pragma once

#include "entities/World.h"
#include "game/battle/views/ITowerController.h"
#include "game/battle/world/BattleContext.h"

namespace Quenvale::Emberfield::Model {
struct ModuleSaveData;
}

namespace Quenvale::Emberfield::ECS {

// Puts a module into its place on the tower, and makes `entity` stand for it. Its attack values and
// modificators follow in the next frame.
void AddModule(Engine::World& world, Engine::Entity entity, Model::ModuleSaveData& module,
               const ITowerController& tower, const BattleContext& context);

}  // namespace Quenvale::Emberfield::ECS
