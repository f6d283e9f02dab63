#pragma once

#include <memory>
#include <vector>

#include "game/model/configuration/BoostersConfig.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// A running booster. The battle counts Time down in this record.
struct BoosterSaveData {
  BoosterType Type{};
  float Time = 0;  // seconds left

  void Describe(Engine::Fields& field) {
    SaveHelper::DescribeNumber(field, "type", Type);
    field("time", Time, SaveHelper::kSeconds);
  }
};

struct BoostersState {
  std::vector<std::shared_ptr<BoosterSaveData>> Boosters;  // in the order in which they began
  std::int32_t Strikes = 0;  // of the destroy booster: paid for, and still to come

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
