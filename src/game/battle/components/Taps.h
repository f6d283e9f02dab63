#pragma once

#include "scene/Geometry.h"

namespace Quenvale::Emberfield::ECS {

// A tap that TapSystem will turn into an attack.
struct Tap {
  Engine::Vector3 Position;
  bool IsCharged = false;
};

// The last tap that attacked. Only one entity has it.
struct LastTap {
  Engine::Vector3 Position;
};

// How close the next charged tap is. Only one entity has it.
struct TapCharge {
  float ChargeValue = 0;  // 0 to 1
};

}  // namespace Quenvale::Emberfield::ECS
