#pragma once

#include <type_traits>

#include "entities/World.h"

namespace Quenvale::Emberfield::ECS {

template <class Modificator>
auto SumOf(Engine::World& world) {
  decltype(Modificator::Value) sum = 0;
  world.Filter<Modificator>().Each([&](Engine::Entity, Modificator& each) { sum += each.Value; });
  return sum;
}

// The sum of the modificators for one hero, module or skill:
//   SumFor(world, &UnitDamageModificator::SlotId, 3)
template <class Modificator, class Key>
float SumFor(Engine::World& world, Key Modificator::*member, std::type_identity_t<Key> key) {
  float sum = 0;
  world.Filter<Modificator>().Each([&](Engine::Entity, Modificator& each) {
    if (each.*member == key) sum += each.Value;
  });
  return sum;
}

}  // namespace Quenvale::Emberfield::ECS
