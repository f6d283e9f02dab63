#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// How much faster heroes and modules get ready for their next attack. What would stop them altogether has no
// effect.
inline float AttackSpeed(Engine::World& world) {
  float added = 0;
  world.Filter<AttackSpeedModificator>().Each(
      [&](Engine::Entity, AttackSpeedModificator& each) { added += static_cast<float>(each.Value); });
  return 1 + added > 0 ? 1 + added : 1;
}

// The share of its animation at which an attack lets go of its shot.
constexpr float kShotMoment = 1 / 2.5f;

}  // namespace Quenvale::Emberfield::ECS
