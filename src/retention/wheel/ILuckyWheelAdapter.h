#pragma once

#include <string>

#include "core/results/Callbacks.h"
#include "retention/wheel/LuckyWheelItem.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// What the wheel needs of the game.
class ILuckyWheelAdapter {
 public:
  virtual ~ILuckyWheelAdapter() = default;

  virtual bool IsFreeSpin() const = 0;  // the player is owed one for nothing
  // A rewarded ad. One of the two follows, a skipped ad is a failure.
  virtual void ShowAds(Block<> onSuccess, FailBlock onFail) = 0;
  // He has pressed, but has too little hard currency for that price.
  virtual void TellWhatIsMissing(double price) {}
  virtual std::string GetPrizeLocalizationKey(const LuckyWheelItem& item) const = 0;

  // These pay the prize, the second one so many times.
  virtual void TakeReward(const LuckyWheelItem& item) = 0;
  virtual void TakeDoubleReward(const LuckyWheelItem& item, double multiplier) = 0;
  virtual double CalculateAmountGold() const = 0;  // for each piece of a gold prize
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
