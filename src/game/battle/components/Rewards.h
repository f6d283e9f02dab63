#pragma once

#include <cstdint>

#include "game/model/currency/CurrencyType.h"
#include "scene/Geometry.h"

namespace Quenvale::Emberfield::ECS {

// A reward that RewardAnimationSystem pays, and shows flying to its counter.
struct WaveReward {
  Model::CurrencyType Type{};
  Engine::Vector3 Position;  // in the world
  double Amount = 0;
  std::int32_t MinCoinCount = 0;
  std::int32_t MaxCoinCount = 0;
};

}  // namespace Quenvale::Emberfield::ECS
