#pragma once

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "monetisation/ads/IAdsManager.h"

namespace Quenvale::GameCore::Features::Ads {

// For games without ads: the player gets each reward at once.
class AdsManagerMock final : public IAdsManager {
 public:
  IAnalyticsAdapter* AnalyticsAdapter() const override { return nullptr; }
  bool IsRewardedAdsAvailable() const override { return false; }
  bool IsInterstitialAdsAvailable() const override { return false; }

  void TryToLoadRewardedAds() override { Logger::Log("AdsMock", "TryToLoadRewardedAds"); }
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override { co_return false; }
  void TryToLoadInterstitialAds() override { Logger::Log("AdsMock", "TryToLoadInterstitialAds"); }
  Engine::Task<bool> TryToLoadInterstitialAdsAsync() override { co_return false; }

  void ShowRewarded(Block<std::string>, Block<std::string> onSuccess, Block<>, Block<>, FailBlock,
                    const std::string& source) override {
    DelegateUtils::SafeInvoke(onSuccess, source.empty() ? "unknown" : source);
  }
  void ShowInterstitial(Block<std::string>, Block<std::string> onSuccess, Block<>, FailBlock,
                        const std::string& source) override {
    DelegateUtils::SafeInvoke(onSuccess, source.empty() ? "unknown" : source);
  }
};

}  // namespace Quenvale::GameCore::Features::Ads
