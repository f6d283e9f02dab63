#pragma once

#include <string_view>

namespace Quenvale::GameCore::Features::Ads {

// The networks, by the names that the parameter file, callbacks and analytics give them.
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
