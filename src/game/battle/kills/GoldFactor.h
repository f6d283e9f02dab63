#pragma once

#include "entities/World.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Modificators.h"

namespace Quenvale::Emberfield::ECS {

// The factor by which modificators and boosters increase the gold that is won in the battle.
inline double GoldFactor(Engine::World& world) {
  double factor = 1;
  world.Filter<OnlineGoldModificator>().Each(
      [&](Engine::Entity, OnlineGoldModificator& modificator) { factor *= modificator.Value; });
  world.Filter<GoldIncresase>().Each(
      [&](Engine::Entity, GoldIncresase& booster) { factor *= booster.Percentage; });
  return factor;
}

}  // namespace Quenvale::Emberfield::ECS
