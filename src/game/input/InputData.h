#pragma once

#include <cstdint>

#include "data/Names.h"
#include "scene/Geometry.h"

namespace Quenvale::Emberfield::ECS {

enum class InputType : std::int32_t { Tap = 1 };
ENGINE_NAMES(InputType, Tap)

// What the player did in the battle.
struct InputData {
  InputType Type{};
  Engine::Vector3 Position;  // in the world
  float Offset = 0;          // of the camera
};

}  // namespace Quenvale::Emberfield::ECS
