#include "monetisation/ads/AdsFeature.h"

#include "application/Application.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

const FeatureBuilder builder(FeatureDependencyType::Ads, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<AdsFeature, AdsFeatureConfig>(config, "ads");
});

constexpr const char* kPlatform = "local";

}  // namespace

Engine::Task<> AdsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  co_return;
}

void AdsFeature::ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                              Block<> onSkip, Block<> onClick, FailBlock onFail, const std::string&) {
  if (shown) return DelegateUtils::SafeInvoke(onFail, kUnknownError, "Another ad is being shown");
  shown = config.card.Create(Engine::The<Engine::Scenes>().Surviving().Root()).Get<RewardedAdCard>();
  DelegateUtils::SafeInvoke(onPlatformSelected, kPlatform);
  shown->Show({.onWatched = [onSuccess] { DelegateUtils::SafeInvoke(onSuccess, kPlatform); },
               .onSkip = std::move(onSkip),
               .onClick = std::move(onClick),
               .onFail = std::move(onFail)});
}

}  // namespace Quenvale::GameCore::Features::Ads
