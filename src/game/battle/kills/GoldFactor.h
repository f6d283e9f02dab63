#pragma once

#include "entities/World.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// How many times the gold that is won in the battle comes to the player, with his relics, heroes and
// boosters.
inline double GoldFactor(Engine::World& world) {
  double factor = 1;
  world.Filter<OnlineGoldModificator>().Each(
      [&](Engine::Entity, OnlineGoldModificator& modificator) { factor *= modificator.Value; });
  world.Filter<GoldIncresase>().Each(
      [&](Engine::Entity, GoldIncresase& booster) { factor *= booster.Percentage; });
  return factor;
}

}  // namespace Quenvale::Emberfield::ECS
