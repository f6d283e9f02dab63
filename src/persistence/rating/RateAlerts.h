#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Rate {

// Does the player like the game?
struct RateAlert final : Alerts::Alert {
  RateAlert(Block<> onBadRate, Block<> onRateContinued, Block<> onRatePostponed)
      : BadRatedHandler(std::move(onBadRate)),
        RateContinuedHandler(std::move(onRateContinued)),
        RatePostponedHandler(std::move(onRatePostponed)) {}

  Block<> BadRatedHandler;
  Block<> RateContinuedHandler;
  Block<> RatePostponedHandler;
};

// Thanks him with something.
struct RewardRateAlert final : Alerts::Alert {
  RewardRateAlert(Block<> rewardTaken, double rewardCount)
      : RewardTaken(std::move(rewardTaken)), RewardCount(rewardCount) {}

  Block<> RewardTaken;
  double RewardCount;
};

// Invites him to say so in the store.
struct ReviewRateAlert final : Alerts::Alert {
  ReviewRateAlert(Block<> onAppRated, Block<> onRatePostponed)
      : AppRatedHandler(std::move(onAppRated)), RatePostponedHandler(std::move(onRatePostponed)) {}

  Block<> AppRatedHandler;
  Block<> RatePostponedHandler;
};

// Invites who doesn't like it to write to us.
struct BadRateAlert final : Alerts::Alert {};

}  // namespace Quenvale::GameCore::Features::Rate
