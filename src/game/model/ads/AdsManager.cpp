/*
 * Takes a request for a rewarded ad through loading, showing and paying. ShowAds refuses a second
 * request while one is open and otherwise detaches LoadAndShow, which loads an ad if none is
 * available and passes the request to ShowRewarded. The outcome comes back through the caller's
 * handlers: success by way of Pay, skip or fail otherwise. isRewardedShowing spans loading and
 * showing, and it is cleared before the handler of an accepted request is called, so that handler
 * can ask for the next ad.
 */
#include "game/model/ads/AdsManager.h"

#include <fmt/format.h>

#include <stdexcept>

#include "application/Log.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "frame/Wait.h"
#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/configuration/AchievementType.h"
#include "game/model/statistics/StatisticManager.h"
#include "monetisation/ads/IRewardedAds.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::Model::Ads {
namespace {

using GameCore::DelegateUtils::SafeInvoke;
namespace Logger = GameCore::Logger;

constexpr std::string_view kAdsManagerTag = "AdsManager";

std::string PlacementOf(AdsRequester requester) {
  switch (requester) {
    case AdsRequester::FlyingBonus:
      return "flying_bonus";
    case AdsRequester::Store:
      return "store_item";
    case AdsRequester::LuckyWheel:
      return "roulette";
    case AdsRequester::DoubleOfflineFarm:
      return "double_offline_farm";
    case AdsRequester::MegaBoost:
      return "mega_boost";
    case AdsRequester::RefreshBooster:
      return "refresh_booster";
    case AdsRequester::DailyLogin:
      return "daily_login";
    case AdsRequester::Default:
      break;
  }
  // Show calls this inside LoadAndShow's try block, so the exception ends in the caller's fail
  // handler.
  throw std::out_of_range("No ad is shown for the requester " + Engine::NameOf(requester));
}

}  // namespace

Engine::Task<> AdsManager::Initialize() {
  // May be null: then AdsAvailable is false, nothing is loaded and Show throws, which ends in the
  // fail handler.
  adsFeature = GameCore::QVGC::Features()->FindFeature<GameCore::Features::Ads::IRewardedAds>();
  isInitialized = true;
  co_return;
}

bool AdsManager::AdsAvailable() const {
  return isAds && adsFeature && adsFeature->IsRewardedAdsAvailable();
}

void AdsManager::ShowAds(AdsRequester requester, GameCore::Block<> successHandler,
                         GameCore::Block<> skipHandler, GameCore::FailBlock failHandler) {
  if (isRewardedShowing) {
    return SafeInvoke(failHandler, GameCore::kUnknownError, "Another ad is on its way");
  }
  // Set before the coroutine starts, so that a request made while the ad still loads is refused
  // too.
  isRewardedShowing = true;
  Engine::Detach(
      LoadAndShow(requester, {std::move(successHandler), std::move(skipHandler), std::move(failHandler)}));
}

void AdsManager::ShowAdsOrTell(AdsRequester requester, GameCore::Block<> successHandler,
                               GameCore::FailBlock failHandler) {
  // A skip counts as a failure here, but without the hint that a real failure shows. The lambdas
  // copy failHandler, since they may run after this function has returned.
  const auto skip = [failHandler] { SafeInvoke(failHandler, GameCore::kUnknownError, "The ad was skipped"); };
  const auto fail = [failHandler](std::int64_t code, const std::string& message) {
    ShowHint(Engine::Format(GameCore::Features::Localization::TheTexts().Get("ADS_NOT_WORKING"), " "));
    SafeInvoke(failHandler, code, message);
  };
  ShowAds(requester, std::move(successHandler), skip, fail);
}

// Resets isRewardedShowing after an error, so that the next request can succeed.
Engine::Task<> AdsManager::LoadAndShow(AdsRequester requester, Handlers handlers) {
  std::string problem;
  try {
    // A failed load doesn't throw, so Show is called either way.
    if (!AdsAvailable()) co_await TryToLoadAds();
    Show(requester, handlers);
    // isRewardedShowing isn't touched here, as clearing it is left to the callbacks given to
    // ShowRewarded.
    co_return;
  } catch (const std::exception& error) {
    problem = error.what();
  }
  isRewardedShowing = false;
  Logger::Error(kAdsManagerTag, problem);
  SafeInvoke(handlers.fail, GameCore::kUnknownError, problem);
}

// If no ad is loaded, ShowRewarded calls the fail handler.
void AdsManager::Show(AdsRequester requester, const Handlers& handlers) {
  const std::string placement = PlacementOf(requester);
  if (!adsFeature) throw std::runtime_error("There is no ads feature");
  const auto ended = [this](const std::string& how) {
    Logger::Log(kAdsManagerTag, how);
    isRewardedShowing = false;
  };
  // The callbacks copy handlers, because the original belongs to LoadAndShow, which may have
  // finished when the ad ends.
  adsFeature->ShowRewarded(
      Engine::Bound(*this, [ended](const std::string& platform) { ended("Ads platform: " + platform); }),
      Engine::Bound(*this,
                    [this, ended, handlers](const std::string& platform) {
                      ended("Ads success: " + platform);
                      Pay(handlers.success);
                    }),
      Engine::Bound(*this,
                    [ended, handlers] {
                      ended("Ads skipped");
                      // A caller without a skip handler learns of the skip as a failure.
                      if (handlers.skip) return handlers.skip();
                      SafeInvoke(handlers.fail, GameCore::kUnknownError, "The ad was skipped");
                    }),
      Engine::Bound(*this, [ended] { ended("Ads on click"); }),
      Engine::Bound(*this,
                    [ended, handlers](std::int64_t code, const std::string& message) {
                      ended(fmt::format("Ads fail: {}, {}", code, message));
                      SafeInvoke(handlers.fail, code, message);
                    }),
      placement);
}

// Saves the game, so that a player who leaves now keeps his reward.
void AdsManager::Pay(const GameCore::Block<>& successHandler) {
  gameMediator.StatisticManager().AddAchievementData(AchievementType::AdsWatched, 1);
  OnAdsWatched.Raise();
  SafeInvoke(successHandler);
  gameMediator.Save(false);
}

Engine::Task<> AdsManager::TryToLoadAds() {
  if (!adsFeature) co_return;
  if (isRewardedLoading) {
    // Joins the load that is already running instead of starting a second one.
    co_await Engine::Until([this] { return !isRewardedLoading; });
    co_return;
  }
  isRewardedLoading = true;
  try {
    co_await adsFeature->TryToLoadRewardedAdsAsync();
  } catch (...) {
    // Swallowed so that the flag below is reset, or later calls would wait in Until for good.
    // LoadAndShow then goes on to Show.
    Engine::Log::CaughtError(kAdsManagerTag);
  }
  isRewardedLoading = false;
}

}  // namespace Quenvale::Emberfield::Model::Ads
