#pragma once

#include <cstdint>

#include "game/battle/components/Attacks.h"

namespace Quenvale::Emberfield::ECS {

// One hit on whoever is the enemy now.
struct Damage {
  double Amount = 0;
  DamageSourceType Source{};
  std::int32_t SlotId = 0;
  bool IsCritical = false;
  bool IsCharged = false;
  bool IsVisible = false;
  std::int32_t MegaBoostModificator = 0;  // a factor
};

// What was dealt while there was no enemy; the next one takes it.
struct DamageAccumulator {
  double Amount = 0;
};

// While there is one, every damage is shown as a number.
struct AllDamageVisable {};

}  // namespace Quenvale::Emberfield::ECS
