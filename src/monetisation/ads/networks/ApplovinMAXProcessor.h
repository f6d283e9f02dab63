#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "monetisation/ads/networks/ApplovinMaxAdLoader.h"

namespace Quenvale::GameCore::Features::Ads {

// Works with the mediation SDK: starts it, loads and shows ads, and tells how they ended.
class ApplovinMAXProcessor {
 public:
  ApplovinMAXProcessor();

  Engine::Lifetime lifetime;
  ApplovinMaxAdLoader Rewarded;
  ApplovinMaxAdLoader Interstitials;

  // Without an `interstitialKey` there are no interstitials.
  void Init(const std::string& sdkKey, std::string rewardedKey, std::string interstitialKey,
            bool loadAdsOnInit);
  // Also reports earlier loads of rewarded ads that failed.
  void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);

  void ShowRewardedAd(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail);
  void ShowInterstitial(Block<> onSuccess, FailBlock onFail);

 private:
  struct ApplovinMaxLoadError {
    std::string AdUnitId;
    std::int32_t ErrorCode;
  };
  // The callbacks for the ad that is on the screen.
  struct Handlers {
    Block<> success;
    Block<> skip;
    Block<> click;
    FailBlock fail;
  };

  void StartSdk();
  void OnSdkStarted();
  void FollowRewardedAds();
  void FollowInterstitials();
  void OnRewardedLoadFailed(const std::string& unit, std::int32_t code, const std::string& reason);
  void OnRewardedHidden();
  void ReportCachedErrors();

  MediationSdk& sdk;
  std::string maxRewardedKey;
  std::string maxInterstitialKey;
  bool loadAdsOnInit = false;
  bool isStarted = false;
  Engine::Motion patience;  // until the start is tried again

  Handlers rewarded;
  bool isReward = false;  // whether the present ad has granted its reward
  Handlers interstitial;

  IAnalyticsAdapter* analyticsAdapter = nullptr;
  std::vector<ApplovinMaxLoadError> errorsCache;
};

}  // namespace Quenvale::GameCore::Features::Ads
