#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "monetisation/ads/networks/ApplovinMaxAdLoader.h"

namespace Quenvale::GameCore::Features::Ads {

// Works with the mediation SDK: starts it, shows its ads and tells how that ended, and loads the next ones.
class ApplovinMAXProcessor {
 public:
  ApplovinMAXProcessor();

  Engine::Lifetime lifetime;
  ApplovinMaxAdLoader Rewarded;
  ApplovinMaxAdLoader Interstitials;

  // Without a key for them there are no interstitials.
  void Init(const std::string& sdkKey, std::string rewardedKey, std::string interstitialKey,
            bool loadAdsOnInit);
  // What failed before is reported then.
  void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);

  void ShowRewardedAd(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail);
  void ShowInterstitial(Block<> onSuccess, FailBlock onFail);

 private:
  struct ApplovinMaxLoadError {
    std::string AdUnitId;
    std::int32_t ErrorCode;
  };
  // Whoever wants to know how the ad on the screen ends.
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
  Engine::Motion patience;  // with the start

  Handlers rewarded;
  bool isReward = false;  // the present ad has granted it
  Handlers interstitial;

  IAnalyticsAdapter* analyticsAdapter = nullptr;  // none before there is a game
  std::vector<ApplovinMaxLoadError> errorsCache;
};

}  // namespace Quenvale::GameCore::Features::Ads
