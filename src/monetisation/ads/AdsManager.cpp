#include "monetisation/ads/AdsManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

using DelegateUtils::SafeInvoke;
using Engine::Json;

constexpr std::string_view kAdsManagerTag = "AdsManager";
constexpr const char* kUnknown = "unknown";
constexpr const char* kNoDistribution = "No distribution for show";
constexpr std::int64_t kCelebratedViews[] = {10, 20, 30};

Json Platform(const std::string& name) {
  return Json::Object({{"platform", name}});
}

}  // namespace

AdsManager::AdsManager(const AdsSettings& settings, const std::string& defaultsConfig,
                       const std::string& country, IAppTrackingStatusProvider* appTrackingStatusProvider)
    : defaults(Json::TryParse(defaultsConfig), settings),
      appTrackingStatusProvider(appTrackingStatusProvider),
      rewarded{.distribution = defaults.GetRewardedDistribution(country),
               .isReady = &AdsNetModule::IsRewardedAvailable,
               .load = &AdsNetModule::TryToLoadRewardedAds,
               .loadAsync = &ISupportsAsyncAdLoading::TryToLoadRewardedAdsAsync,
               .events = "ads_rew",
               .noAdsEvent = "ads_rew_no_tap_n_reload"},
      interstitials{.distribution = defaults.GetInterstitialDistribution(country),
                    .isReady = &AdsNetModule::IsInterstitialAvailable,
                    .load = &AdsNetModule::TryToLoadInterstitialAds,
                    .loadAsync = &ISupportsAsyncAdLoading::TryToLoadInterstitialAdsAsync,
                    .events = "ads_int",
                    .noAdsEvent = "ads_int_no"},
      offerWalls{.distribution = defaults.GetOfferWallDistribution(country),
                 .isReady = &AdsNetModule::IsOfferWallAvailable} {
  // A network that shows no rewarded ads shows no other ads either.
  for (AdsNetModule* module : defaults.GetModulesForDistribution(rewarded.distribution)) {
    modulesByName[module->Name()] = module;
  }
  Engine::Detach(ActivateModules());
}

// The networks.

Engine::Task<> AdsManager::ActivateModules() {
  AppTrackingStatus status = AppTrackingStatus::Authorized;
  bool wasAskedEarlier = false;
  if (appTrackingStatusProvider) {
    status = co_await appTrackingStatusProvider->GetStatusAsync();
    wasAskedEarlier = appTrackingStatusProvider->AuthorizationRequestedEarlier();
  }
  const bool mayLoad = wasAskedEarlier || AppTrackingStatusExtensions::CanLoadAds(status);
  for (AdsNetModule* module : defaults.GetModulesForDistribution(rewarded.distribution)) {
    FollowModule(*module);
    module->Activate(mayLoad || !module->ManualFirstAdLoading());
    Logger::Log(kAdsManagerTag, "Module activated: " + module->Name());
  }
}

void AdsManager::FollowModule(AdsNetModule& module) {
  if (auto* observable = dynamic_cast<IAdsAvailableObservable*>(&module)) {
    observable->RewardedAdsAvailabilityChanged.Add(
        *this, [this](bool isAvailable) { RewardedAdsAvailabilityChanged.Raise(isAvailable); });
    observable->OfferWallAvailabilityChanged.Add(
        *this, [this](bool isAvailable) { OfferWallAvailabilityChanged.Raise(isAvailable); });
  }
  module.OfferWallCreditsReceived.Add(*this, &AdsManager::ReceiveCredits);
}

AdsNetModule* AdsManager::FindModule(std::string_view name) const {
  const auto found = modulesByName.find(name);
  return found != modulesByName.end() ? found->second : nullptr;
}

AdsNetModule* AdsManager::FindReady(const Kind& kind) const {
  if (!kind.distribution) return nullptr;
  for (const std::string_view name : kind.distribution->PrioritizeAds()) {
    AdsNetModule* module = FindModule(name);
    if (module && (module->*kind.isReady)()) return module;
  }
  return nullptr;
}

void AdsManager::Load(const Kind& kind) {
  if (!kind.distribution) return;
  for (const std::string_view name : kind.distribution->PrioritizeAds()) {
    if (AdsNetModule* module = FindModule(name)) (module->*kind.load)();
  }
}

// All networks load at the same time.
Engine::Task<bool> AdsManager::LoadAsync(const Kind& kind) {
  if (!kind.distribution) co_return false;
  std::vector<Engine::Task<bool>> loads;
  for (const std::string_view name : kind.distribution->PrioritizeAds()) {
    auto* module = dynamic_cast<ISupportsAsyncAdLoading*>(FindModule(name));
    if (module) loads.push_back((module->*kind.loadAsync)());
  }
  bool isAnyLoaded = false;
  for (auto& load : loads) {
    if (co_await load) isAnyLoaded = true;
  }
  co_return isAnyLoaded;
}

// Showing ads.

void AdsManager::ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                              Block<> onSkip, Block<> onClick, FailBlock onFail,
                              const std::string& givenSource) {
  const std::string source = givenSource.empty() ? kUnknown : givenSource;
  AdsNetModule* module = ChooseNetwork(rewarded, source, onFail);
  if (!module) return;
  const std::string name = module->Name();
  SafeInvoke(onPlatformSelected, name);
  Post("ads_rew_start", Platform(name));
  module->ShowRewarded(
      [this, name, source, onSuccess] {
        CountView();
        Post("ads_rew_view", Json::Object({{"platform", name}, {"source", source}}));
        Post("ads_view", Platform(name));
        SafeInvoke(onSuccess, name);
      },
      [this, name, onSkip] {
        Post("ads_rew_skip", Platform(name));
        SafeInvoke(onSkip);
      },
      [this, name, onClick] {
        Post("ads_rew_click", Platform(name));
        SafeInvoke(onClick);
      },
      [this, name, onFail](std::int64_t code, const std::string& message) {
        PostError(rewarded, fmt::format("Code: {}; Message: {}", code, message), name);
        SafeInvoke(onFail, code, message);
      });
}

void AdsManager::ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess,
                                  Block<> onClick, FailBlock onFail, const std::string& source) {
  AdsNetModule* module = ChooseNetwork(interstitials, source.empty() ? kUnknown : source, onFail);
  if (!module) return;
  const std::string name = module->Name();
  SafeInvoke(onPlatformSelected, name);
  Post("ads_int_start", Platform(name));
  module->ShowInterstitial(
      [this, name, onSuccess] {
        CountView();
        Post("ads_int_view", Platform(name));
        Post("ads_view", Platform(name));
        SafeInvoke(onSuccess, name);
      },
      std::move(onClick),
      [this, name, onFail](std::int64_t code, const std::string& message) {
        PostError(interstitials, fmt::format("Code: {}; Message: {}", code, message), name);
        SafeInvoke(onFail, code, message);
      });
}

// Calls `onFail` and returns null if there is no ad.
AdsNetModule* AdsManager::ChooseNetwork(const Kind& kind, const std::string& source,
                                        const FailBlock& onFail) {
  if (analytics) analytics->PostEvent(kind.events + "_request", Json::Object({{"source", source}}));
  if (!kind.distribution) {
    PostError(kind, kNoDistribution, kUnknown);
    SafeInvoke(onFail, AdsFailCodes::NoDistribution, kNoDistribution);
    return nullptr;
  }
  AdsNetModule* module = FindReady(kind);
  if (!module) {
    Post(kind.noAdsEvent);
    Load(kind);
    SafeInvoke(onFail, AdsFailCodes::NoAds, "No ads for show");
  }
  return module;
}

void AdsManager::ShowOfferWall(const std::string&, Block<std::string> onOpened, FailBlock onFail) {
  if (!offerWalls.distribution) {
    return SafeInvoke(onFail, AdsFailCodes::NoDistribution, "No distribution for offerwall");
  }
  AdsNetModule* module = FindReady(offerWalls);
  if (!module) return SafeInvoke(onFail, AdsFailCodes::NoAds, "No offer wall to show");
  const std::string name = module->Name();
  module->ShowOfferWall([onOpened, name] { SafeInvoke(onOpened, name); }, std::move(onFail));
}

// The saved state, and analytics.

void AdsManager::CountView() {
  ++state.ViewCounter;
  if (std::ranges::find(kCelebratedViews, state.ViewCounter) == std::end(kCelebratedViews)) return;
  Post("ads_" + std::to_string(state.ViewCounter) + "_watched");
}

void AdsManager::ReceiveCredits(double amount) {
  if (amount <= 0) return;
  state.ReceivedCredits += amount;
  offerWallCreditsReceived.Raise(state.ReceivedCredits);
}

// Credits may have come before the save is read.
void AdsManager::InitFromJson(const Json& node) {
  if (node.IsNothing()) return;
  AdsManagerState saved;
  Engine::ReadTolerantly(node, saved);
  saved.ReceivedCredits += state.ReceivedCredits;
  state = saved;
}

void AdsManager::PostError(const Kind& kind, const std::string& error, const std::string& platform) {
  Post(kind.events + "_error", Json::Object({{"error", error}, {"platform", platform}}));
}

void AdsManager::Post(const std::string& event, const Json& parameters) {
  if (analytics) analytics->PostEvent(event, parameters, {.country = true});
}

// Passed on to all networks.

void AdsManager::SetAnalyticsAdapter(IAnalyticsAdapter* adapter) {
  analytics = adapter;
  for (const auto& [name, module] : modulesByName) module->SetAnalyticsAdapter(adapter);
}

void AdsManager::OnAppPaused() {
  for (const auto& [name, module] : modulesByName) module->OnAppPaused();
}

void AdsManager::OnAppResumed() {
  for (const auto& [name, module] : modulesByName) module->OnAppResumed();
}

}  // namespace Quenvale::GameCore::Features::Ads
