/*
 * Gives the networks without a connection a common behaviour: each show fails at once, so that the
 * caller still gets an answer. The concrete modules add the ids from their sections, and some
 * react when the game is paused or resumed. Activate works for them as for others, but ends in a
 * ProcessActivate that does nothing.
 */
#include "monetisation/ads/networks/UnconnectedAdsModules.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using DelegateUtils::SafeInvoke;

}  // namespace

void UnconnectedAdsModule::ShowRewarded(Block<>, Block<>, Block<>, FailBlock onFail) {
  SafeInvoke(onFail);
}

void UnconnectedAdsModule::ShowInterstitial(Block<>, Block<>, FailBlock onFail) {
  SafeInvoke(onFail);
}

void UnconnectedAdsModule::ShowOfferWall(Block<>, FailBlock onFail) {
  SafeInvoke(onFail);
}

// The section is read even when it is absent and the module is off. None of the constructors here
// checks IsEnabled first.
EngineAdsNetModule::EngineAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::EngineAdsKey),
      advertiseId(section["advertise_id_android"].ToString()) {}

void EngineAdsNetModule::OnAppPaused() {
  if (isSdsShowing) SafeInvoke(onClick);
}

// The key is an argument because the factory takes it from its settings, not from the section.
ApplovinAdsNetModule::ApplovinAdsNetModule(const Engine::Json& section, std::string sdkKey)
    : UnconnectedAdsModule(section, AdsKeys::ApplovinAdsKey), sdkKey(std::move(sdkKey)) {}

IronSrcAdsNetModule::IronSrcAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::IronSrcAdsKey), appKey(section["app_key_android"].ToString()) {
  // Both lambdas hold `this`, so the module must stay at its address, as it does in the factory's
  // unique_ptr. The first event belongs to IAdsAvailableObservable, the second to AdsNetModule.
  offerWallProcessor.OfferWallAvailabilityChanged.Add(
      offerWallProcessor, [this](bool isAvailable) { OfferWallAvailabilityChanged.Raise(isAvailable); });
  offerWallProcessor.OfferWallCreditsReceived.Add(
      offerWallProcessor, [this](double credits) { OfferWallCreditsReceived.Raise(credits); });
}

void IronSrcAdsNetModule::OnAppPaused() {
  Logger::Log("IronSrcAdsNetModule", "App paused");
}

void IronSrcAdsNetModule::OnAppResumed() {
  Logger::Log("IronSrcAdsNetModule", "App resumed");
}

GoogleAdsNetModule::GoogleAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::GoogleAdsKey),
      appId(section["android_app_id"].ToString()),
      rewardedAdUnitId(section["android_reward_ad_unit_id"].ToString()),
      interstitialAdUnitId(section["android_interstitial_ad_unit_id"].ToString()) {}

void GoogleAdsNetModule::OnAppResumed() {
  // No ad has ended yet, so callbacks that are still waiting are kept.
  if (currentState == State::None) return;
  // Everything is cleared first, because a callback may show the next ad.
  const State ended = std::exchange(currentState, State::None);
  // All three are taken, though at most one is called. With State::Skip, for instance, success and
  // fail are dropped unused. If the fields were cleared after the call, the callbacks of an ad
  // shown from within it would be lost.
  const auto success = std::exchange(onSuccess, {});
  const auto skip = std::exchange(onSkip, {});
  const auto fail = std::exchange(onFail, {});
  if (ended == State::Showed) SafeInvoke(success);
  if (ended == State::Skip) SafeInvoke(skip);
  if (ended == State::Fail) SafeInvoke(fail);
}

MetaAdsNetModule::MetaAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::MetaAdsKey),
      rewardedPlacementId(section["rewarded_placement_id_android"].ToString()),
      interstitialPlacementId(section["interstitial_placement_id_android"].ToString()) {}

// These two names carry no "_android" ending, unlike those that MetaAdsNetModule reads.
HuaweiAdsNetModule::HuaweiAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::HuaweiAdsKey),
      rewardedId(section["rewarded_placement_id"].ToString()),
      interstitialId(section["interstitial_placement_id"].ToString()) {}

}  // namespace Quenvale::GameCore::Features::Ads
