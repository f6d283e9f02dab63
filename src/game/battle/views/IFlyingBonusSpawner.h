#pragma once

#include "entities/World.h"
#include "game/battle/views/IFlyingBonusController.h"

namespace Quenvale::Emberfield::ECS {

class IFlyingBonusSpawner : public Engine::Component {
 public:
  virtual IFlyingBonusController& Spawn(Engine::World& world) = 0;
};

}  // namespace Quenvale::Emberfield::ECS
