#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/adapters/AppTrackingStatus.h"
#include "data/Fields.h"
#include "monetisation/ads/AdsDefaults.h"
#include "monetisation/ads/IAdsManager.h"

namespace Quenvale::GameCore::Features::Ads {

struct AdsFailCodes {
  static constexpr std::int64_t NoAds = -2;
  static constexpr std::int64_t NoDistribution = -1;  // no networks for the player's country
};

struct AdsManagerState {
  std::int64_t ViewCounter = 0;  // ads watched, ever
  double ReceivedCredits = 0;    // of the offer wall, and not taken yet

  void Describe(Engine::Fields& field) {
    field("vw_cntr", ViewCounter, Engine::Between{0, 1e15});
    field("rcvd_crdts", ReceivedCredits, Engine::AtLeast(0));
  }
};

// Shows ads of the networks that the player's country allows. Their order is drawn again each time; the first
// network that has an ad shows it.
class AdsManager final : public IAdsManager {
 public:
  // Without a provider the player counts as one who has agreed to be tracked.
  AdsManager(const AdsSettings& settings, const std::string& defaultsConfig, const std::string& country,
             IAppTrackingStatusProvider* appTrackingStatusProvider);

  Engine::Lifetime lifetime;
  Engine::Event<bool> OfferWallAvailabilityChanged;

  bool ReloadAdsOnResume() const { return defaults.ReloadAdsOnResume; }
  std::int64_t AfterResumeAdsReloadTimer() const { return defaults.AfterResumeAdsReloadTimer; }

  bool IsRewardedAdsAvailable() const override { return FindReady(rewarded) != nullptr; }
  bool IsInterstitialAdsAvailable() const override { return FindReady(interstitials) != nullptr; }
  bool IsOfferWallAvailable() const { return FindReady(offerWalls) != nullptr; }

  void TryToLoadRewardedAds() override { Load(rewarded); }
  void TryToLoadInterstitialAds() override { Load(interstitials); }
  Engine::Task<bool> TryToLoadRewardedAdsAsync() override { return LoadAsync(rewarded); }
  Engine::Task<bool> TryToLoadInterstitialAdsAsync() override { return LoadAsync(interstitials); }

  void ShowRewarded(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onSkip,
                    Block<> onClick, FailBlock onFail, const std::string& source) override;
  void ShowInterstitial(Block<std::string> onPlatformSelected, Block<std::string> onSuccess, Block<> onClick,
                        FailBlock onFail, const std::string& source) override;
  void ShowOfferWall(const std::string& source, Block<std::string> onOpened, FailBlock onFail);

  // Calls `handler` with the sum of the waiting credits: at once if there are any, and whenever more come.
  template <class Owner>
  void OnOfferWallCreditsReceived(const Owner& owner, Block<double> handler) {
    offerWallCreditsReceived.Add(owner, handler);
    if (state.ReceivedCredits > 0) handler(state.ReceivedCredits);
  }
  double OfferWallCredits() const { return state.ReceivedCredits; }
  double TakeOfferWallCredits() { return std::exchange(state.ReceivedCredits, 0); }

  std::int64_t ViewCounter() const { return state.ViewCounter; }

  IAnalyticsAdapter* AnalyticsAdapter() const override { return analytics; }
  void SetAnalyticsAdapter(IAnalyticsAdapter* adapter);
  void OnAppPaused();
  void OnAppResumed();

  Engine::Json ToJson() const { return Engine::ToJson(state); }
  void InitFromJson(const Engine::Json& node);

 private:
  // What the kinds of ads differ in.
  struct Kind {
    Distribution* distribution;  // null: the player sees no ads of this kind
    bool (AdsNetModule::*isReady)() const;
    void (AdsNetModule::*load)() = nullptr;
    Engine::Task<bool> (ISupportsAsyncAdLoading::*loadAsync)() = nullptr;
    std::string events = {};  // how the names of its analytics events begin
    std::string noAdsEvent = {};
  };

  Engine::Task<> ActivateModules();
  void FollowModule(AdsNetModule& module);
  void ReceiveCredits(double amount);

  AdsNetModule* FindModule(std::string_view name) const;
  AdsNetModule* FindReady(const Kind& kind) const;
  void Load(const Kind& kind);
  Engine::Task<bool> LoadAsync(const Kind& kind);

  AdsNetModule* ChooseNetwork(const Kind& kind, const std::string& source, const FailBlock& onFail);
  void CountView();
  void PostError(const Kind& kind, const std::string& error, const std::string& platform);
  void Post(const std::string& event, const Engine::Json& parameters = Engine::Json::Object());

  AdsDefaults defaults;
  IAppTrackingStatusProvider* appTrackingStatusProvider;
  Kind rewarded;
  Kind interstitials;
  Kind offerWalls;
  std::map<std::string, AdsNetModule*, std::less<>> modulesByName;
  AdsManagerState state;
  IAnalyticsAdapter* analytics = nullptr;
  Engine::Event<double> offerWallCreditsReceived;
};

}  // namespace Quenvale::GameCore::Features::Ads
