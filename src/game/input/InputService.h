#pragma once

#include "entities/World.h"
#include "game/input/InputData.h"

namespace Quenvale::Emberfield::ECS {

// Brings what the player does into the battle's world.
class InputService {
 public:
  explicit InputService(Engine::World& world) : world(world) {}

  void RegisterInput(const InputData& inputData);

 private:
  Engine::World& world;
};

}  // namespace Quenvale::Emberfield::ECS
