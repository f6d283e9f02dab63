#pragma once

#include <functional>
#include <numeric>
#include <vector>

#include "entities/World.h"

namespace Quenvale::Emberfield::ECS {

template <class Modificator>
auto ValuesOf(Engine::World& world) {
  std::vector<decltype(Modificator::Value)> values;
  world.Filter<Modificator>().Each([&](Engine::Entity, Modificator& each) { values.push_back(each.Value); });
  return values;
}

// 1 if `factors` is empty.
inline float ProductOf(const std::vector<float>& factors) {
  return std::accumulate(factors.begin(), factors.end(), 1.0f, std::multiplies());
}

}  // namespace Quenvale::Emberfield::ECS
