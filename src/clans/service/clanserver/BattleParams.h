#pragma once

#include <cstdint>
#include <string>

#include "data/Fields.h"
#include "data/Json.h"

namespace Quenvale::Clans {

// What the clans' parameter file says about battles, under "events", "battle".
struct BattleParams {
  float timeToAlert = 0;                    // a battle is announced this many seconds before it begins
  std::int32_t numberOfPersonalPrizes = 0;  // how many of the best members get a reward
  Engine::Json additionalInfo;              // texts and numbers for the screens of a game, by their keys

  std::string GetAdditionalString(const std::string& key, const std::string& defaultValue) const;
  double GetAdditionalFloat(const std::string& key, double defaultValue) const;
  void Describe(Engine::Fields& field);
};

// The part "events" of the clans' parameter file.
struct EventsParams {
  BattleParams battle;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, battle); }
};

}  // namespace Quenvale::Clans
