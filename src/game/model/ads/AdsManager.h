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

// What the player gets for the ad.
enum class AdsRequester : std::int32_t {
  Default = 0,  // nobody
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

// The game's one door to rewarded ads.
class AdsManager final : public IManager {
 public:
  explicit AdsManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Event<> OnAdsWatched;  // to their end: only these pay

  Engine::Task<> Initialize() override;

  bool IsInitialized() const { return isInitialized; }
  bool AdsAvailable() const;
  void ChangeAdsAvailable(bool newIsAds) { isAds = newIsAds; }

  // One of the handlers tells how it ended. Without a skip handler, a skip is a failure. So is a request
  // while another ad is on its way.
  void ShowAds(AdsRequester requester, GameCore::Block<> successHandler, GameCore::Block<> skipHandler,
               GameCore::FailBlock failHandler);
  // For buttons that don't say themselves that there is no ad. A skip is a failure, too.
  void ShowAdsOrTell(AdsRequester requester, GameCore::Block<> successHandler,
                     GameCore::FailBlock failHandler);
  // Ends with the load that is under way, however that ends.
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
  GameCore::Features::Ads::IRewardedAds* adsFeature = nullptr;  // none: the game runs without ads
  bool isInitialized = false;
  bool isAds = true;
  bool isRewardedLoading = false;
  bool isRewardedShowing = false;
};

}  // namespace Quenvale::Emberfield::Model::Ads
