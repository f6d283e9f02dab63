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

  // A country without its own distribution gets that of "default"; null if there is none.
  Distribution* GetRewardedDistribution(const std::string& country) { return Find(rewarded, country); }
  Distribution* GetInterstitialDistribution(const std::string& country) {
    return Find(interstitials, country);
  }
  Distribution* GetOfferWallDistribution(const std::string& country) { return Find(offerWalls, country); }

  // The enabled networks that `distribution` allows.
  std::vector<AdsNetModule*> GetModulesForDistribution(const Distribution* distribution) const;

  // Whether rewarded ads are loaded again after AfterResumeAdsReloadTimer seconds of absence.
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
