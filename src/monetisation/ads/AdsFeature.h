#pragma once

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "monetisation/ads/IRewardedAds.h"
#include "monetisation/ads/RewardedAdCard.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Ads {

struct AdsFeatureConfig final : FeatureConfig {
  Engine::Template card;  // with a RewardedAdCard

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, card);
  }
};

// Shows rewarded ads. No network is connected: the ad is a card of our own, which is always at hand.
class AdsFeature final : public Feature, public IRewardedAds {
 public:
  explicit AdsFeature(const AdsFeatureConfig& config)
      : Feature(FeatureDependencyType::Ads, "Ads Feature"), config(config) {}

  bool IsRewardedAdsAvailable() const override { return !shown; }
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override { co_return IsRewardedAdsAvailable(); }
  void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onSkip,
                    Block<> onClick, FailBlock onFail, const std::string& source) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  const AdsFeatureConfig& config;
  Engine::Ref<RewardedAdCard> shown;
};

}  // namespace Quenvale::GameCore::Features::Ads
