#pragma once

#include "game/model/IGameMediator.h"

namespace Quenvale::Emberfield::ECS {

class SpawnService;

// What the battle's systems need besides its world. Both members outlive the systems.
struct BattleContext {
  Model::IGameMediator& gameMediator;
  SpawnService& spawnService;
};

}  // namespace Quenvale::Emberfield::ECS
