#pragma once

#include <cstdint>

#include "data/Json.h"

namespace Quenvale::Emberfield::Model {

// The rewards in the daily login's calendar: currencies with their CurrencyType numbers, and chests.
struct TypesOfDailyLoginRewards {
  enum class Type : std::int32_t {
    Gold = 1,
    Crystals = 2,
    BoosterTokens = 3,
    ForgeTokens = 4,
    Module1 = 5,
    Module2 = 6,
    Module3 = 7,
    Prestige = 8,
    Amulet = 9,
    Chest = 10,
  };
};

// For rewards that read themselves from the calendar. Nothing derives from it yet.
struct RewardBase {
  explicit RewardBase(const Engine::Json&) {}
  virtual ~RewardBase() = default;
};

}  // namespace Quenvale::Emberfield::Model
