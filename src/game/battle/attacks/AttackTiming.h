#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// The factor by which heroes and modules attack faster; 1 if the modificators would stop them altogether.
inline float AttackSpeed(Engine::World& world) {
  float added = 0;
  world.Filter<AttackSpeedModificator>().Each(
      [&](Engine::Entity, AttackSpeedModificator& each) { added += static_cast<float>(each.Value); });
  return 1 + added > 0 ? 1 + added : 1;
}

// The share of the attack animation after which the shot leaves.
constexpr float kShotMoment = 1 / 2.5f;

}  // namespace Quenvale::Emberfield::ECS
