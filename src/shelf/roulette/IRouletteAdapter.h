#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"
#include "shelf/roulette/RouletteConfig.h"

namespace Quenvale::GameCore::Features::Roulette {

enum class RouletteRewardSource : std::int32_t {
  Unknown = 0,  // the spin was paid before a restart
  Tickets = 1,
  Crystals = 2,
  Tutorial = 3,
  Chest = 4
};

// What the roulette needs from the game.
class IRouletteAdapter {
 public:
  virtual ~IRouletteAdapter() = default;

  // If false, the player gets the prize's alternative reward.
  virtual bool CanTakeMainReward(const RouletteReward& reward) = 0;
  virtual void TakeReward(const RouletteReward& reward, std::int32_t spinCount,
                          RouletteRewardSource source) = 0;

  virtual double GetTickets() = 0;
  virtual double GetHardCurrency() = 0;
  // Calls `onSuccess` or `onFail`. The game itself tells the player why he can't pay.
  virtual void TakeTickets(std::int32_t amount, Block<> onSuccess, FailBlock onFail) = 0;
  // Calls `onSuccess`, which may be empty, when the player leaves the store.
  virtual void ShowStore(Block<> onSuccess) = 0;

  // Decides which season runs now, and triggers it.
  virtual void CheckSeasons() = 0;

  // Whether the player has ever spun; the game keeps it.
  virtual bool ShownTutorial() = 0;
  virtual void SetShownTutorial() = 0;
};

}  // namespace Quenvale::GameCore::Features::Roulette
