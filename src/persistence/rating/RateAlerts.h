#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Rate {

// Asks whether the player likes the game.
struct RateAlert final : Alerts::Alert {
  RateAlert(Block<> onBadRate, Block<> onRateContinued, Block<> onRatePostponed)
      : BadRatedHandler(std::move(onBadRate)),
        RateContinuedHandler(std::move(onRateContinued)),
        RatePostponedHandler(std::move(onRatePostponed)) {}

  Block<> BadRatedHandler;
  Block<> RateContinuedHandler;
  Block<> RatePostponedHandler;
};

// Rewards a player who likes the game.
struct RewardRateAlert final : Alerts::Alert {
  RewardRateAlert(Block<> rewardTaken, double rewardCount)
      : RewardTaken(std::move(rewardTaken)), RewardCount(rewardCount) {}

  Block<> RewardTaken;
  double RewardCount;
};

// Invites the player to review the game in the store.
struct ReviewRateAlert final : Alerts::Alert {
  ReviewRateAlert(Block<> onAppRated, Block<> onRatePostponed)
      : AppRatedHandler(std::move(onAppRated)), RatePostponedHandler(std::move(onRatePostponed)) {}

  Block<> AppRatedHandler;
  Block<> RatePostponedHandler;
};

// Invites a player who doesn't like the game to write to us.
struct BadRateAlert final : Alerts::Alert {};

}  // namespace Quenvale::GameCore::Features::Rate
