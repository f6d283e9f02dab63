/*
 * Connects the ads manager to the rest of the game. InitProcess builds it from the parameter file,
 * and the other methods rely on that, as they use the manager and the chronometer unchecked.
 * Requests to show an ad go through to the manager, with a note of the time added on success.
 * Resuming the app may load rewarded ads again, and the manager's state is saved under one key.
 */
#include "monetisation/ads/AdsFeature.h"

#include <algorithm>

#include "backend/VORN.h"
#include "backend/VORNFilesFeature.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

const FeatureBuilder adsBuilder(FeatureDependencyType::Ads, [](const GCConfig& config, IAppEvents& events) {
  return BuildWhenEnabled<AdsFeature, AdsFeatureConfig>(config, "ads", events);
});

constexpr const char* kManagerKey = "ads_mngr";

}  // namespace

AdsFeature::AdsFeature(const AdsFeatureConfig& config, IAppEvents& appEvents)
    : Feature(FeatureDependencyType::Ads, "Ads Feature"), config(config), appEvents(appEvents) {}

AdsFeature::~AdsFeature() {
  // appEvents holds references to this object as a listener, so they are withdrawn before it is
  // gone.
  appEvents.RemoveAppPauseListener(*this);
  appEvents.RemoveAppResumeListener(*this);
}

std::vector<FeatureDependencyType> AdsFeature::DependencyMask() const {
  using enum FeatureDependencyType;
  // Covers the features that InitProcess takes from the storage, so that they can be ready before
  // it.
  return {AppTracking, Chronometer, CoreDefaults, VORN, VORNFiles};
}

Engine::Task<> AdsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  chronometer = &featureStorage.GetFeature<Chronometer::ChronometerFeature>();
  coreDefaults = &featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  const auto& files = featureStorage.GetFeature<VORNFiles::VORNFilesFeature>();
  // Built before the handler and the listeners below are added, because they use it.
  manager = std::make_unique<AdsManager>(config.settings, files.TextByName(config.paramsFileName),
                                         VORN::CurrentLocale(),
                                         featureStorage.FindFeature<IAppTrackingStatusProvider>());
  // The adapter is fetched when the event is raised, not now, so the manager gets the one that
  // exists after connecting.
  coreDefaults->OnGameConnectedToCore.Add(
      *this, [this] { manager->SetAnalyticsAdapter(coreDefaults->AnalyticsAdapter()); });
  appEvents.AddAppPauseListener(*this);
  appEvents.AddAppResumeListener(*this);
  co_return;
}

void AdsFeature::ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                              Block<> onSkip, Block<> onClick, FailBlock onFail, const std::string& source) {
  // Stands in for onSuccess to note the time first, so the caller's block already sees the new
  // time. Skipping and failing aren't wrapped and leave the old time in place.
  const auto onWatched = [this, onSuccess](const std::string& platform) {
    totalTimeLastRewardedAdsShow = chronometer->TotalTime();
    DelegateUtils::SafeInvoke(onSuccess, platform);
  };
  manager->ShowRewarded(std::move(onPlatformSelected), onWatched, std::move(onSkip), std::move(onClick),
                        std::move(onFail), source);
}

void AdsFeature::ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                                  Block<> onClick, FailBlock onFail, const std::string& source) {
  // As for rewarded ads, but with a time of its own, so the two kinds don't affect each other's
  // waiting time.
  const auto onWatched = [this, onSuccess](const std::string& platform) {
    totalTimeLastInterstitialAdsShow = chronometer->TotalTime();
    DelegateUtils::SafeInvoke(onSuccess, platform);
  };
  manager->ShowInterstitial(std::move(onPlatformSelected), onWatched, std::move(onClick), std::move(onFail),
                            source);
}

std::int64_t AdsFeature::TimeSince(std::int64_t totalTime) const {
  // If the last ad was at 500 and the total is now 620, this gives 120; longer gaps are cut to
  // MaximumTimeBetweenAds.
  return std::min(chronometer->TotalTime() - totalTime, MaximumTimeBetweenAds);
}

void AdsFeature::OnAppResumed() {
  manager->OnAppResumed();
  // The task is detached, so resuming doesn't wait until the ads are loaded.
  if (manager->ReloadAdsOnResume()) Engine::Detach(ReloadAfterResume());
}

Engine::Task<> AdsFeature::ReloadAfterResume() {
  // Absence counts from the last save, not from the pause itself. It has to be longer than the
  // limit: with 1800, an absence of 1800 seconds stops here and 1801 goes on. Stopping here raises
  // neither event, so listeners don't see an end without a start.
  if (chronometer->TimeFromLastSave() <= manager->AfterResumeAdsReloadTimer()) co_return;
  OnAfterResumeAdsReloadStart.Raise();
  co_await manager->TryToLoadRewardedAdsAsync();
  OnAfterResumeAdsReloadEnd.Raise();
}

Engine::Json AdsFeature::GenerateSaveData() {
  return Engine::Json::Object({{kManagerKey, manager->ToJson()}});
}

void AdsFeature::PrepareFromSave(const Engine::Json& saveData) {
  // Reads the key that GenerateSaveData writes, so the two have to change together. The manager
  // must exist by now, so InitProcess has to come first.
  manager->InitFromJson(saveData[kManagerKey]);
}

}  // namespace Quenvale::GameCore::Features::Ads
