#pragma once

#include <string>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Ads {

// Loads and shows ads, wherever they come from. `onPlatformSelected` and `onSuccess` get the network's name.
class IAdsManager {
 public:
  virtual ~IAdsManager() = default;

  Engine::Event<bool> RewardedAdsAvailabilityChanged;

  virtual IAnalyticsAdapter* AnalyticsAdapter() const = 0;
  virtual bool IsRewardedAdsAvailable() const = 0;
  virtual bool IsInterstitialAdsAvailable() const = 0;

  virtual void TryToLoadRewardedAds() = 0;
  virtual Engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;  // whether a network has an ad now
  virtual void TryToLoadInterstitialAds() = 0;
  virtual Engine::Task<bool> TryToLoadInterstitialAdsAsync() = 0;

  // The source names the place in the game that asks.
  virtual void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                            Block<> onSkip, Block<> onClick, FailBlock onFail, const std::string& source) = 0;
  virtual void ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                                Block<> onClick, FailBlock onFail, const std::string& source) = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
