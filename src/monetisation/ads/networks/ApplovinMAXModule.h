/*
 * Connects the ads manager's interface to one ApplovinMAXProcessor that the module owns. Questions
 * about availability and requests to load go straight to the processor's two loaders. Shows go
 * through the processor itself, because it must keep the callbacks until the ad ends.
 */
#pragma once

#include <string>

#include "monetisation/ads/networks/AdsNetModule.h"
#include "monetisation/ads/networks/ApplovinMAXProcessor.h"

namespace Quenvale::GameCore::Features::Ads {

// Gets ads from many other networks. It is the only network that is connected so far.
class ApplovinMAXModule final : public AdsNetModule,
                                public ISupportsAsyncAdLoading,
                                public IAdsAvailableObservable {
 public:
  explicit ApplovinMAXModule(const Engine::Json& section);

  bool IsRewardedAvailable() const override { return processor.Rewarded.IsReady(); }
  bool IsInterstitialAvailable() const override { return processor.Interstitials.IsReady(); }
  bool IsOfferWallAvailable() const override { return false; }

  void ShowRewarded(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail) override;
  void ShowInterstitial(Block<> onSuccess, Block<> onClick, FailBlock onFail) override;
  void ShowOfferWall(Block<> onSuccess, FailBlock onFail) override;

  // Before the SDK has started, a load request does nothing: the loader's unit is still empty, and
  // Load returns at once.
  void TryToLoadRewardedAds() override { processor.Rewarded.Load(); }
  void TryToLoadInterstitialAds() override { processor.Interstitials.Load(); }
  // The result is true as well when an ad was there already and nothing had to be loaded.
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override { return processor.Rewarded.LoadAsync(); }
  Engine::Task<bool> TryToLoadInterstitialAdsAsync() override { return processor.Interstitials.LoadAsync(); }

  void SetAnalyticsAdapter(IAnalyticsAdapter* adapter) override { processor.SetAnalyticsAdapter(adapter); }

 protected:
  void ProcessActivate(bool loadAdsOnActivation) override;

 private:
  const std::string sdkKey;
  const std::string rewardedId;
  const std::string interstitialId;
  // Declared last and so destroyed first, while the ids and the base class event that its
  // subscription raises still exist.
  ApplovinMAXProcessor processor;
};

}  // namespace Quenvale::GameCore::Features::Ads
