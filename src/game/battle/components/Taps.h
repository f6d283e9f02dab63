#pragma once

#include "scene/Geometry.h"

namespace Quenvale::Emberfield::ECS {

// Waits to become an attack.
struct Tap {
  Engine::Vector3 Position;
  bool IsCharged = false;
};

// The last one that attacked; one entity has it.
struct LastTap {
  Engine::Vector3 Position;
};

// On the way to the next charged tap; one entity has it.
struct TapCharge {
  float ChargeValue = 0;  // 0 to 1
};

}  // namespace Quenvale::Emberfield::ECS
