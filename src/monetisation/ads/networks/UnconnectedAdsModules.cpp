#include "monetisation/ads/networks/UnconnectedAdsModules.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Ads {

void UnconnectedAdsModule::ShowRewarded(Block<>, Block<>, Block<>, FailBlock onFail) {
  DelegateUtils::SafeInvoke(onFail);
}

void UnconnectedAdsModule::ShowInterstitial(Block<>, Block<>, FailBlock onFail) {
  DelegateUtils::SafeInvoke(onFail);
}

void UnconnectedAdsModule::ShowOfferWall(Block<>, FailBlock onFail) {
  DelegateUtils::SafeInvoke(onFail);
}

EngineAdsNetModule::EngineAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::EngineAdsKey),
      advertiseId(section["advertise_id_android"].ToString()) {}

ApplovinAdsNetModule::ApplovinAdsNetModule(const Engine::Json& section, std::string sdkKey)
    : UnconnectedAdsModule(section, AdsKeys::ApplovinAdsKey), sdkKey(std::move(sdkKey)) {}

IronSrcAdsNetModule::IronSrcAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::IronSrcAdsKey), appKey(section["app_key_android"].ToString()) {}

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

MetaAdsNetModule::MetaAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::MetaAdsKey),
      rewardedPlacementId(section["rewarded_placement_id_android"].ToString()),
      interstitialPlacementId(section["interstitial_placement_id_android"].ToString()) {}

HuaweiAdsNetModule::HuaweiAdsNetModule(const Engine::Json& section)
    : UnconnectedAdsModule(section, AdsKeys::HuaweiAdsKey),
      rewardedId(section["rewarded_placement_id"].ToString()),
      interstitialId(section["interstitial_placement_id"].ToString()) {}

}  // namespace Quenvale::GameCore::Features::Ads
