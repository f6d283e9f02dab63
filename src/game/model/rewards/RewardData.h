#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model::Rewards {

// Except for Chest, each type has the number of its CurrencyType.
enum class RewardType : std::int32_t {
  Gold = 1,
  Hard = 2,
  BoosterTokens = 3,
  ForgeTokens = 4,
  Module1 = 5,
  Module2 = 6,
  Module3 = 7,
  Prestige = 8,
  AmuletShard = 9,
  Chest = 10,
};

// A reward of the daily login.
struct RewardData {
  RewardType Type{};
  double Amount = 0;  // of a chest: its id

  void Describe(Engine::Fields& field) {
    field("type", Type);
    field("amount", Amount);
  }
};

}  // namespace Quenvale::Emberfield::Model::Rewards
