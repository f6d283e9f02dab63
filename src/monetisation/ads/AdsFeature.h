#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/AppEvents.h"
#include "monetisation/ads/AdsManager.h"
#include "monetisation/ads/IRewardedAds.h"

namespace Quenvale::GameCore::Features::Chronometer {
class ChronometerFeature;
}
namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Ads {

struct AdsFeatureConfig final : FeatureConfig {
  std::string paramsFileName;
  AdsSettings settings;

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, paramsFileName, settings);
  }
};

// Gives other code its ads, through interfaces such as IRewardedAds. Saves the AdsManager's state, and
// remembers when the last ad was watched.
class AdsFeature final : public Feature,
                         public IRewardedAds,
                         public ICoreSaveable,
                         public IAppPauseListener,
                         public IAppResumeListener {
 public:
  static constexpr std::int64_t MaximumTimeBetweenAds = 7 * 86400;  // seconds

  AdsFeature(const AdsFeatureConfig& config, IAppEvents& appEvents);
  ~AdsFeature() override;

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Raised before and after ads are loaded again because the player was away for long.
  Engine::Event<> OnAfterResumeAdsReloadStart;
  Engine::Event<> OnAfterResumeAdsReloadEnd;

  bool IsRewardedAdsAvailable() const override { return manager->IsRewardedAdsAvailable(); }
  bool IsInterstitialAdsAvailable() const { return manager->IsInterstitialAdsAvailable(); }
  bool IsOfferWallAvailable() const { return manager->IsOfferWallAvailable(); }
  Engine::Event<bool>& OnRewardedAdIsReady() { return manager->RewardedAdsAvailabilityChanged; }
  Engine::Event<bool>& OfferWallAvailabilityChanged() { return manager->OfferWallAvailabilityChanged; }

  void TryToLoadRewardedAds() { manager->TryToLoadRewardedAds(); }
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override { return manager->TryToLoadRewardedAdsAsync(); }
  void TryToLoadInterstitialAds() { manager->TryToLoadInterstitialAds(); }
  Engine::Task<bool> TryToLoadInterstitialAdsAsync() { return manager->TryToLoadInterstitialAdsAsync(); }

  void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onSkip,
                    Block<> onClick, FailBlock onFail, const std::string& source) override;
  void ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onClick,
                        FailBlock onFail, const std::string& source);
  void ShowOfferWall(const std::string& source, Block<std::string> onOpened, FailBlock onFail) {
    manager->ShowOfferWall(source, std::move(onOpened), std::move(onFail));
  }

  template <class Owner>
  void OnOfferWallCreditsReceived(const Owner& owner, Block<double> handler) {
    manager->OnOfferWallCreditsReceived(owner, std::move(handler));
  }
  double OfferWallCredits() const { return manager->OfferWallCredits(); }
  double TakeOfferWallCredits() { return manager->TakeOfferWallCredits(); }

  // Seconds since the last such ad of this run, or since the first launch if there was none; at most
  // MaximumTimeBetweenAds.
  std::int64_t TimeSinceLastRewardedAdsShow() const { return TimeSince(totalTimeLastRewardedAdsShow); }
  std::int64_t TimeSinceLastInterstitialAdsShow() const {
    return TimeSince(totalTimeLastInterstitialAdsShow);
  }

  std::int32_t Priority() const override { return AppEventPriority::Ads; }
  void OnAppPaused() override { manager->OnAppPaused(); }
  void OnAppResumed() override;

  std::string SaveKey() const override { return "ads"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Engine::Task<> ReloadAfterResume();
  std::int64_t TimeSince(std::int64_t totalTime) const;

  const AdsFeatureConfig& config;
  IAppEvents& appEvents;
  Chronometer::ChronometerFeature* chronometer = nullptr;
  CoreDefaults::CoreDefaultsFeature* coreDefaults = nullptr;
  std::unique_ptr<AdsManager> manager;  // null before the feature has started
  std::int64_t totalTimeLastRewardedAdsShow = -1;
  std::int64_t totalTimeLastInterstitialAdsShow = -1;
};

}  // namespace Quenvale::GameCore::Features::Ads
