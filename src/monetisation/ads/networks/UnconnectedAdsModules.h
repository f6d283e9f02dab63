#pragma once

#include <string>

#include "monetisation/ads/AdsKeys.h"
#include "monetisation/ads/networks/AdsNetModule.h"
#include "monetisation/ads/networks/IronSrcOfferWallProcessor.h"

// Networks that the parameter file knows, but that are not connected yet. Their modules already read their
// settings, and some pass on events.
namespace Quenvale::GameCore::Features::Ads {

class UnconnectedAdsModule : public AdsNetModule {
 public:
  using AdsNetModule::AdsNetModule;

  bool IsRewardedAvailable() const override { return false; }
  bool IsInterstitialAvailable() const override { return false; }
  bool IsOfferWallAvailable() const override { return false; }
  void ShowRewarded(Block<> onSuccess, Block<> onSkip, Block<> onClick, FailBlock onFail) override;
  void ShowInterstitial(Block<> onSuccess, Block<> onClick, FailBlock onFail) override;
  void ShowOfferWall(Block<> onSuccess, FailBlock onFail) override;
  void TryToLoadRewardedAds() override {}
  void TryToLoadInterstitialAds() override {}

 protected:
  void ProcessActivate(bool) override {}
};

// The network of the engine's maker.
struct EngineAdsNetModule final : UnconnectedAdsModule {
  explicit EngineAdsNetModule(const Engine::Json& section);
  void OnAppPaused() override;
  const std::string advertiseId;

  // A player who leaves the game while the ad is on the screen has clicked on it.
  bool isSdsShowing = false;
  Block<> onClick;
};

struct ApplovinAdsNetModule final : UnconnectedAdsModule {
  ApplovinAdsNetModule(const Engine::Json& section, std::string sdkKey);
  const std::string sdkKey;
};

struct IronSrcAdsNetModule final : UnconnectedAdsModule, IAdsAvailableObservable {
  explicit IronSrcAdsNetModule(const Engine::Json& section);
  void OnAppPaused() override;
  void OnAppResumed() override;
  const std::string appKey;
  IronSrcOfferWallProcessor offerWallProcessor;
};

struct GoogleAdsNetModule final : UnconnectedAdsModule {
  enum class State { None, Showed, Skip, Fail };

  explicit GoogleAdsNetModule(const Engine::Json& section);
  void OnAppResumed() override;
  const std::string appId;
  const std::string rewardedAdUnitId;
  const std::string interstitialAdUnitId;

  // How the last ad ended. The ad covers the game, so callbacks wait until the game is resumed.
  State currentState = State::None;
  Block<> onSuccess;
  Block<> onSkip;
  FailBlock onFail;
};

struct MetaAdsNetModule final : UnconnectedAdsModule {
  explicit MetaAdsNetModule(const Engine::Json& section);
  const std::string rewardedPlacementId;
  const std::string interstitialPlacementId;
};

struct HuaweiAdsNetModule final : UnconnectedAdsModule {
  explicit HuaweiAdsNetModule(const Engine::Json& section);
  const std::string rewardedId;
  const std::string interstitialId;
};

}  // namespace Quenvale::GameCore::Features::Ads
