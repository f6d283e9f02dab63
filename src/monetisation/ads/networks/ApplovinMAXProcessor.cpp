/*
 * Runs the mediation SDK for the module. Init stores the keys, subscribes to the SDK's events and
 * asks it to start. Its answer gives both loaders their units; without an answer the request is
 * repeated. A show stores the caller's callbacks, and the SDK's events later find them there, call
 * them and begin the next load. Failed rewarded loads take a path of their own and wait in a cache
 * until there is an analytics adapter.
 */
#include "monetisation/ads/networks/ApplovinMAXProcessor.h"

#include <fmt/format.h>

#include <utility>

#include "application/Application.h"
#include "core/resources/ResourceUnloadManager.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using DelegateUtils::SafeInvoke;

constexpr std::string_view kApplovinMAXProcessorTag = "ApplovinMAXProcessor";
constexpr float kLongestStart = 30;  // seconds
// A rewarded load that fails with this code is logged, but not reported to analytics.
constexpr std::int32_t kUncountedError = -103;

}  // namespace

// The loaders take their references from the SDK directly, because `sdk` is declared after them
// and isn't bound yet when they are built.
ApplovinMAXProcessor::ApplovinMAXProcessor()
    : Rewarded(Engine::The<MediationSdk>().Rewarded),
      Interstitials(Engine::The<MediationSdk>().Interstitials),
      sdk(Engine::The<MediationSdk>()) {}

// The start.

void ApplovinMAXProcessor::Init(const std::string& sdkKey, std::string rewardedKey,
                                std::string interstitialKey, bool newLoadAdsOnInit) {
  maxRewardedKey = std::move(rewardedKey);
  maxInterstitialKey = std::move(interstitialKey);
  loadAdsOnInit = newLoadAdsOnInit;
  FollowRewardedAds();
  FollowInterstitials();
  // Subscribed here and not in StartSdk, which runs again at each retry and would add one more
  // handler every time.
  sdk.Initialized.Add(*this, [this] { OnSdkStarted(); });
  sdk.SetKey(sdkKey);
  StartSdk();
}

void ApplovinMAXProcessor::StartSdk() {
  ResourceUnloadManager::BlockUnload(lifetime);
  // The timer is set before Initialize, so that an answer given at once finds it running and can
  // stop it. If the SDK stays silent, it is asked at 0, 30, 60 seconds and so on. The block is
  // lifted before each new try, which sets its own.
  patience = Engine::AfterRealTime(*this, kLongestStart, [this] {
    Logger::Warning(kApplovinMAXProcessorTag, "The SDK does not start. It is asked again.");
    ResourceUnloadManager::UnblockUnload(lifetime);
    StartSdk();
  });
  sdk.Initialize();
}

void ApplovinMAXProcessor::OnSdkStarted() {
  patience.Stop();
  ResourceUnloadManager::UnblockUnload(lifetime);
  if (std::exchange(isStarted, true)) return;  // the SDK may answer twice after a retry
  // From here on the loaders have units and can load. If loadAdsOnInit is false, they wait for a
  // later call of Load.
  Interstitials.Start(maxInterstitialKey, loadAdsOnInit);
  Rewarded.Start(maxRewardedKey, loadAdsOnInit);
}

// Rewarded ads.

void ApplovinMAXProcessor::FollowRewardedAds() {
  sdk.Rewarded.Loaded.Add(*this, [](auto&) { Logger::Log(kApplovinMAXProcessorTag, "Rewarded ad loaded"); });
  sdk.Rewarded.LoadFailedWithReason.Add(*this, &ApplovinMAXProcessor::OnRewardedLoadFailed);
  sdk.Rewarded.Displayed.Add(*this,
                             [](auto&) { Logger::Log(kApplovinMAXProcessorTag, "Rewarded ad displayed."); });
  sdk.Rewarded.DisplayFailed.Add(*this, [this](auto&, std::int32_t code) {
    Logger::Log(kApplovinMAXProcessorTag,
                fmt::format("Rewarded ad failed to display with error code: {}.", code));
    Rewarded.Load();
    // The callbacks leave the field before one is called. A callback that shows another ad can
    // then store new ones without losing them afterwards.
    SafeInvoke(std::exchange(rewarded, {}).fail, code, "Fail display event rewarded");
  });
  sdk.Rewarded.Clicked.Add(*this, [this](auto&) {
    Logger::Log(kApplovinMAXProcessorTag, "Rewarded ad clicked.");
    SafeInvoke(rewarded.click);
  });
  sdk.Rewarded.RewardGranted.Add(*this, [this](auto&) {
    Logger::Log(kApplovinMAXProcessorTag, "Rewarded ad received reward.");
    // The callbacks stay in place, as the ad is still on the screen. The flag tells
    // OnRewardedHidden that this show has already had its success.
    isReward = true;
    SafeInvoke(rewarded.success);
  });
  sdk.Rewarded.Hidden.Add(*this, [this](auto&) { OnRewardedHidden(); });
}

// Decides between success and skip. For a watched ad, RewardGranted came first and set isReward,
// so the flag is only reset here and skip isn't called. For an ad closed early, the flag is still
// false and skip is called.
void ApplovinMAXProcessor::OnRewardedHidden() {
  Logger::Log(kApplovinMAXProcessorTag, "Rewarded ad dismissed.");
  Rewarded.Load();
  const Handlers ended = std::exchange(rewarded, {});
  if (!std::exchange(isReward, false)) SafeInvoke(ended.skip);
}

void ApplovinMAXProcessor::ShowRewardedAd(Block<> onSuccess, Block<> onSkip, Block<> onClick,
                                          FailBlock onFail) {
  // Without a ready ad this counts as skipped, whereas ShowInterstitial reports a failure.
  if (!Rewarded.IsReady()) return SafeInvoke(onSkip);
  // Stored before Show, which can raise DisplayFailed before it returns.
  rewarded = {std::move(onSuccess), std::move(onSkip), std::move(onClick), std::move(onFail)};
  Rewarded.Show();
}

void ApplovinMAXProcessor::OnRewardedLoadFailed(const std::string& unit, std::int32_t code,
                                                const std::string& reason) {
  Logger::Log(kApplovinMAXProcessorTag,
              fmt::format("Rewarded ad failed to load with error code: {}. {}", code, reason));
  if (code == kUncountedError) return;
  errorsCache.push_back({unit, code});
  ReportCachedErrors();
}

void ApplovinMAXProcessor::SetAnalyticsAdapter(IAnalyticsAdapter* adapter) {
  // The adapter isn't owned, so it must outlive its use here or be replaced. With null, errors are
  // kept until an adapter is set.
  analyticsAdapter = adapter;
  ReportCachedErrors();
}

void ApplovinMAXProcessor::ReportCachedErrors() {
  if (!analyticsAdapter) return;
  // The cache is emptied before anything is posted, so each error is reported once. Two failures
  // before the adapter is set go out together when it arrives; a third is then posted at once.
  for (const auto& [unit, code] : std::exchange(errorsCache, {})) {
    analyticsAdapter->PostEvent("applovin_max_fail_load",
                                Engine::Json::Object({{"adUnitId", unit}, {"errorCode", code}}),
                                {.country = true});
  }
}

// Interstitials.

void ApplovinMAXProcessor::FollowInterstitials() {
  sdk.Interstitials.Loaded.Add(*this,
                               [](auto&) { Logger::Log(kApplovinMAXProcessorTag, "Interstitial loaded."); });
  sdk.Interstitials.LoadFailed.Add(*this, [](auto&, std::int32_t code) {
    Logger::Log(kApplovinMAXProcessorTag,
                fmt::format("Interstitial failed to load with error code: {}.", code));
  });
  sdk.Interstitials.DisplayFailed.Add(*this, [this](auto&, std::int32_t code) {
    Logger::Log(kApplovinMAXProcessorTag,
                fmt::format("Interstitial failed to display with error code: {}.", code));
    Interstitials.Load();
    SafeInvoke(std::exchange(interstitial, {}).fail, code, "Error display interstitial");
  });
  sdk.Interstitials.Hidden.Add(*this, [this](auto&) {
    Logger::Log(kApplovinMAXProcessorTag, "Interstitial dismissed");
    Interstitials.Load();
    // An interstitial has no reward and no skip, so being closed is its success.
    SafeInvoke(std::exchange(interstitial, {}).success);
  });
}

void ApplovinMAXProcessor::ShowInterstitial(Block<> onSuccess, FailBlock onFail) {
  if (!Interstitials.IsReady()) return SafeInvoke(onFail);
  interstitial = {.success = std::move(onSuccess), .fail = std::move(onFail)};
  Interstitials.Show();
}

}  // namespace Quenvale::GameCore::Features::Ads
