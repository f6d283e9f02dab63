#pragma once

#include <string>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "events/Event.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Ads {

// One ad network, as the ads manager sees it.
class AdsNetModule {
 public:
  // The section is the network's part of the parameter file. Without one the network is off.
  AdsNetModule(const Engine::Json& section, std::string_view name);
  virtual ~AdsNetModule() = default;

  Engine::Event<double> OfferWallCreditsReceived;

  const std::string& Name() const { return name; }
  bool IsEnabled() const { return isEnabled; }
  // Whether Activate loads an ad only if the player was already asked about being tracked.
  bool ManualFirstAdLoading() const { return manualFirstAdLoading; }

  // Starts the network, once.
  void Activate(bool loadAdsOnActivation);

  virtual bool IsRewardedAvailable() const = 0;
  virtual bool IsInterstitialAvailable() const = 0;
  virtual bool IsOfferWallAvailable() const = 0;

  // Each show ends with exactly one of success, skip and failure.
  virtual void ShowRewarded(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail) = 0;
  virtual void ShowInterstitial(Block<> onSuccess, Block<> onClick, FailBlock onFail) = 0;
  virtual void ShowOfferWall(Block<> onSuccess, FailBlock onFail) = 0;

  virtual void TryToLoadRewardedAds() = 0;
  virtual void TryToLoadInterstitialAds() = 0;

  virtual void SetAnalyticsAdapter(IAnalyticsAdapter*) {}
  virtual void OnAppPaused() {}
  virtual void OnAppResumed() {}

 protected:
  virtual void ProcessActivate(bool loadAdsOnActivation) = 0;

 private:
  std::string name;
  bool isEnabled;
  bool manualFirstAdLoading;
  bool isActivated = false;
};

// A network that tells when it has ads, and when it has none.
class IAdsAvailableObservable {
 public:
  virtual ~IAdsAvailableObservable() = default;
  Engine::Event<bool> RewardedAdsAvailabilityChanged;
  Engine::Event<bool> OfferWallAvailabilityChanged;
};

// A network that tells when a load is over, and whether there is an ad then.
class ISupportsAsyncAdLoading {
 public:
  virtual ~ISupportsAsyncAdLoading() = default;
  virtual Engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;
  virtual Engine::Task<bool> TryToLoadInterstitialAdsAsync() = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
