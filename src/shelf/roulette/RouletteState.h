#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Json.h"
#include "shelf/roulette/IRouletteAdapter.h"

namespace Quenvale::GameCore::Features::Roulette {

// How far the player has come in the running season.
struct RouletteState {
  std::string Id;                       // of the season; empty: none
  std::int64_t SubstractedSeconds = 0;  // by which it ends earlier
  std::int32_t SpinCount = 0;
  std::int64_t EndTimestamp = 0;  // on the game clock
  bool BoughtSpin = false;        // paid, and not through yet
  std::vector<std::int32_t> TakenChests;

  // Not saved.
  RouletteRewardSource BoughtWith{};
  bool IsSpinning = false;  // the last spin is counted already, but not yet in a save

  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;
};

}  // namespace Quenvale::GameCore::Features::Roulette
