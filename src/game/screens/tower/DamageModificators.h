#pragma once

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"

namespace Quenvale::Emberfield::UI::Tower {

// What the sums of all modificators contribute to a damage that is shown, by a function that picks the kinds
// which matter. Nothing while there is no battle.
template <class Pick>
double SumOfDamageModificators(Model::IGameMediator& gameMediator, Pick pick) {
  double sum = 0;
  if (Engine::World* world = gameMediator.BattleManager().World()) {
    world->Filter<ECS::AllDamageModificators>().Each(
        [&](Engine::Entity, ECS::AllDamageModificators& all) { sum += pick(all); });
  }
  return sum;
}

}  // namespace Quenvale::Emberfield::UI::Tower
