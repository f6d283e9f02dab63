/*
 * Builds the list of ad modules and hands each its own section of the parameter file. A module is
 * made even when its section is absent, and its base class then marks it as off, so the list has
 * seven entries whatever the file holds.
 */
#include "monetisation/ads/networks/AdsModulesFactory.h"

#include "monetisation/ads/networks/ApplovinMAXModule.h"
#include "monetisation/ads/networks/UnconnectedAdsModules.h"

namespace Quenvale::GameCore::Features::Ads {

// The networks are started in this order.
std::vector<std::unique_ptr<AdsNetModule>> AdsModulesFactory::CreateModules(const Engine::Json& node) const {
  std::vector<std::unique_ptr<AdsNetModule>> modules;
  modules.push_back(std::make_unique<EngineAdsNetModule>(node[AdsKeys::EngineAdsKey]));
  // This key comes from the settings, whereas ApplovinMAXModule reads its key from its section.
  modules.push_back(
      std::make_unique<ApplovinAdsNetModule>(node[AdsKeys::ApplovinAdsKey], settings.applovinSdkKey));
  modules.push_back(std::make_unique<IronSrcAdsNetModule>(node[AdsKeys::IronSrcAdsKey]));
  modules.push_back(std::make_unique<GoogleAdsNetModule>(node[AdsKeys::GoogleAdsKey]));
  modules.push_back(std::make_unique<ApplovinMAXModule>(node[AdsKeys::ApplovinMaxKey]));
  modules.push_back(std::make_unique<HuaweiAdsNetModule>(node[AdsKeys::HuaweiAdsKey]));
  modules.push_back(std::make_unique<MetaAdsNetModule>(node[AdsKeys::MetaAdsKey]));
  return modules;
}

}  // namespace Quenvale::GameCore::Features::Ads
