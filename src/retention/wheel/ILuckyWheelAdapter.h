#pragma once

#include <string>

#include "core/results/Callbacks.h"
#include "retention/wheel/LuckyWheelItem.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// What the wheel needs of the game.
class ILuckyWheelAdapter {
 public:
  virtual ~ILuckyWheelAdapter() = default;

  virtual bool IsFreeSpin() const = 0;  // the next spin costs nothing
  // Shows a rewarded ad, then calls one of the two. A skipped ad counts as a failure.
  virtual void ShowAds(Block<> onSuccess, FailBlock onFail) = 0;
  // Called when the player has too little hard currency for a spin at this price.
  virtual void TellWhatIsMissing(double price) {}
  virtual std::string GetPrizeLocalizationKey(const LuckyWheelItem& item) const = 0;

  // Both pay the prize; TakeDoubleReward pays it `multiplier` times.
  virtual void TakeReward(const LuckyWheelItem& item) = 0;
  virtual void TakeDoubleReward(const LuckyWheelItem& item, double multiplier) = 0;
  virtual double CalculateAmountGold() const = 0;  // of a gold prize with the value 1
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
