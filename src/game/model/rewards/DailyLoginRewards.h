#pragma once

#include <cstdint>

#include "data/Json.h"

namespace Quenvale::Emberfield::Model {

// What the calendar of the daily login can hold: each currency under its own number, and chests.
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

// The base of its rewards, each of which reads itself from the calendar.
struct RewardBase {
  explicit RewardBase(const Engine::Json&) {}
  virtual ~RewardBase() = default;
};

}  // namespace Quenvale::Emberfield::Model
