#pragma once

#include <string_view>

namespace Quenvale::GameCore::Features::Ads {

// The names of the networks in the parameter file, in callbacks and in analytics.
struct AdsKeys {
  static constexpr std::string_view ApplovinAdsKey = "applovin";
  static constexpr std::string_view EngineAdsKey = "engine_ads";
  static constexpr std::string_view MetaAdsKey = "facebook";
  static constexpr std::string_view GoogleAdsKey = "google";
  static constexpr std::string_view IronSrcAdsKey = "ironsrc";
  static constexpr std::string_view ApplovinMaxKey = "applovin_max";
  static constexpr std::string_view HuaweiAdsKey = "huawei";
};

}  // namespace Quenvale::GameCore::Features::Ads
