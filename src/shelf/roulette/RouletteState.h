#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Json.h"
#include "shelf/roulette/IRouletteAdapter.h"

namespace Quenvale::GameCore::Features::Roulette {

// How far the player has come in the running season.
struct RouletteState {
  std::string Id;                       // empty if no season has begun
  std::int64_t SubstractedSeconds = 0;  // how much earlier the season ends
  std::int32_t SpinCount = 0;
  std::int64_t EndTimestamp = 0;  // on the game clock
  bool BoughtSpin = false;        // a spin is paid, but not over yet
  std::vector<std::int32_t> TakenChests;

  // These two are not saved.
  RouletteRewardSource BoughtWith{};
  bool IsSpinning = false;  // SpinCount includes a spin under way, which a save leaves out

  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;
};

}  // namespace Quenvale::GameCore::Features::Roulette
