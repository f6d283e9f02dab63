#pragma once

#include <cstdint>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// The battle counts this very time down.
struct MegaBoostState {
  std::int32_t Boost = 1;  // a factor of all damage
  double RemainTime = 0;   // seconds; it runs while there are any

  void Describe(Engine::Fields& field) {
    field("boost", Boost, SaveHelper::kCount);
    field("time", RemainTime, SaveHelper::kSeconds);
  }
};

}  // namespace Quenvale::Emberfield::Model
