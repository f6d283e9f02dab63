/*
 * Translates the calls of the ads manager into calls of the processor, which does the work with
 * the SDK. The constructor only reads the ids and subscribes. The SDK is asked to start in
 * ProcessActivate, which a disabled module doesn't reach.
 */
#include "monetisation/ads/networks/ApplovinMAXModule.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "monetisation/ads/AdsKeys.h"

namespace Quenvale::GameCore::Features::Ads {

ApplovinMAXModule::ApplovinMAXModule(const Engine::Json& section)
    : AdsNetModule(section, AdsKeys::ApplovinMaxKey),
      sdkKey(section["sdk_key"].ToString()),
      rewardedId(section["rewarded_placement_id_android"].ToString()),
      interstitialId(section["interstitial_placement_id_android"].ToString()) {
  // Only the rewarded loader is followed, because IAdsAvailableObservable has no event for
  // interstitials.
  processor.Rewarded.ReadyChanged.Add(
      processor, [this](bool isReady) { RewardedAdsAvailabilityChanged.Raise(isReady); });
}

void ApplovinMAXModule::ProcessActivate(bool loadAdsOnActivation) {
  processor.Init(sdkKey, rewardedId, interstitialId, loadAdsOnActivation);
}

void ApplovinMAXModule::ShowRewarded(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail) {
  processor.ShowRewardedAd(std::move(onSuccess), std::move(onSkip), std::move(onClick), std::move(onFail));
}

// The click callback isn't used, as the processor takes none for interstitials.
void ApplovinMAXModule::ShowInterstitial(Block<> onSuccess, Block<>, FailBlock onFail) {
  processor.ShowInterstitial(std::move(onSuccess), std::move(onFail));
}

void ApplovinMAXModule::ShowOfferWall(Block<>, FailBlock onFail) {
  // Fails at once, in line with IsOfferWallAvailable, so the caller still gets its one answer.
  DelegateUtils::SafeInvoke(onFail);
}

}  // namespace Quenvale::GameCore::Features::Ads
