#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "monetisation/ads/Distribution.h"
#include "monetisation/ads/networks/AdsModulesFactory.h"

namespace Quenvale::GameCore::Features::Ads {

// The parameter file of the ads: which networks there are, and who sees which of them.
class AdsDefaults {
 public:
  AdsDefaults(const Engine::Json& node, const AdsSettings& settings);

  // Countries without one of their own have that of "default", if there is one.
  Distribution* GetRewardedDistribution(const std::string& country) { return Find(rewarded, country); }
  Distribution* GetInterstitialDistribution(const std::string& country) {
    return Find(interstitials, country);
  }
  Distribution* GetOfferWallDistribution(const std::string& country) { return Find(offerWalls, country); }

  // Those that are enabled and wanted.
  std::vector<AdsNetModule*> GetModulesForDistribution(const Distribution* distribution) const;

  // After so many seconds away, a rewarded ad is loaded anew.
  bool ReloadAdsOnResume;
  std::int64_t AfterResumeAdsReloadTimer;

 private:
  using ByCountry = std::map<std::string, Distribution>;
  static ByCountry ReadDistributions(const Engine::Json& countries);
  static Distribution* Find(ByCountry& distributions, const std::string& country);

  ByCountry rewarded;
  ByCountry interstitials;
  ByCountry offerWalls;
  std::vector<std::unique_ptr<AdsNetModule>> modules;
};

}  // namespace Quenvale::GameCore::Features::Ads
