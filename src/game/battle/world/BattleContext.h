#pragma once

#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::ECS {

class SpawnService;

// What the rules of a battle work with, beside its world. All of it outlives them.
struct BattleContext {
  Model::IGameMediator& gameMediator;
  SpawnService& spawnService;
};

}  // namespace Quenvale::Emberfield::ECS
