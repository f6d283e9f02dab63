#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"
#include "data/Names.h"
#include "events/Event.h"
#include "game/model/IManager.h"

namespace Quenvale::GameCore::Features::Ads {
class IRewardedAds;
}
namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::Model::Ads {

enum class AdsRequester : std::int32_t {
  Default = 0,  // shows no ad
  FlyingBonus = 1,
  Store = 2,
  LuckyWheel = 3,
  DoubleOfflineFarm = 4,
  MegaBoost = 5,
  RefreshBooster = 6,
  DailyLogin = 7,
};
ENGINE_NAMES(AdsRequester, Default, FlyingBonus, Store, LuckyWheel, DoubleOfflineFarm, MegaBoost,
             RefreshBooster, DailyLogin)

// Shows rewarded ads for all parts of the game.
class AdsManager final : public IManager {
 public:
  explicit AdsManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Event<> OnAdsWatched;  // an ad was watched to its end

  Engine::Task<> Initialize() override;

  bool IsInitialized() const { return isInitialized; }
  bool AdsAvailable() const;
  void ChangeAdsAvailable(bool newIsAds) { isAds = newIsAds; }

  // Calls one of the handlers. Without a `skipHandler`, a skipped ad calls `failHandler`. So does a request
  // while another ad is on its way.
  void ShowAds(AdsRequester requester, GameCore::Block<> successHandler, GameCore::Block<> skipHandler,
               GameCore::FailBlock failHandler);
  // Like ShowAds, but tells the player if no ad can be shown. A skipped ad calls `failHandler`.
  void ShowAdsOrTell(AdsRequester requester, GameCore::Block<> successHandler,
                     GameCore::FailBlock failHandler);
  // Loads an ad, or waits for a load that has begun. Errors are only logged.
  Engine::Task<> TryToLoadAds();

 private:
  struct Handlers {
    GameCore::Block<> success;
    GameCore::Block<> skip;
    GameCore::FailBlock fail;
  };
  Engine::Task<> LoadAndShow(AdsRequester requester, Handlers handlers);
  void Show(AdsRequester requester, const Handlers& handlers);
  void Pay(const GameCore::Block<>& successHandler);

  IGameMediator& gameMediator;
  GameCore::Features::Ads::IRewardedAds* adsFeature = nullptr;  // null if the game runs without ads
  bool isInitialized = false;
  bool isAds = true;
  bool isRewardedLoading = false;
  bool isRewardedShowing = false;
};

}  // namespace Quenvale::Emberfield::Model::Ads
