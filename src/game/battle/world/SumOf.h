#pragma once

#include "entities/World.h"

namespace Quenvale::Emberfield::Battle {

// What all sources of one kind of modificator add up to.
template <class Modificator>
auto SumOf(Engine::World& world) {
  decltype(Modificator::Value) sum = 0;
  world.Filter<Modificator>().Each([&](Engine::Entity, Modificator& each) { sum += each.Value; });
  return sum;
}

}  // namespace Quenvale::Emberfield::Battle
