#pragma once

#include <cstdint>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// The battle counts RemainTime down in this record.
struct MegaBoostState {
  std::int32_t Boost = 1;  // a factor of all damage
  double RemainTime = 0;   // seconds

  void Describe(Engine::Fields& field) {
    field("boost", Boost, SaveHelper::kCount);
    field("time", RemainTime, SaveHelper::kSeconds);
  }
};

}  // namespace Quenvale::Emberfield::Model
