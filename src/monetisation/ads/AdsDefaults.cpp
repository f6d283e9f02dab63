/*
 * Reads the ads parameters into one table by country for each kind of ad, and a list of networks.
 * A caller looks up a distribution by country and passes it to GetModulesForDistribution. The
 * results of both are plain pointers into this object, which keeps ownership, so they mustn't
 * outlive it.
 */
#include "monetisation/ads/AdsDefaults.h"

#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

constexpr const char* kDefaultDistributionKey = "default";
// In seconds; used when the parameters give no reload time.
constexpr std::int64_t kReloadTimer = 1800;

}  // namespace

AdsDefaults::AdsDefaults(const Engine::Json& node, const AdsSettings& settings)
    : ReloadAdsOnResume(node["reload_ads_on_resume"].ToBool()),
      AfterResumeAdsReloadTimer(node["after_resume_ads_reload_timer"].ToInt64(kReloadTimer)),
      rewarded(ReadDistributions(node["rewarded_distribution"])),
      interstitials(ReadDistributions(node["interstitial_distribution"])),
      offerWalls(ReadDistributions(node["offerwall_distribution"])),
      modules(AdsModulesFactory(settings).CreateModules(node)) {}

AdsDefaults::ByCountry AdsDefaults::ReadDistributions(const Engine::Json& countries) {
  ByCountry distributions;
  for (const auto& [country, distribution] : countries.Members()) {
    // Keys that differ only in case, such as "US" and "us", share one entry, and the one read
    // later replaces the other.
    distributions.insert_or_assign(Engine::ToLower(country), Distribution(distribution));
  }
  return distributions;
}

Distribution* AdsDefaults::Find(ByCountry& distributions, const std::string& country) {
  // Lower case like the stored keys, so "DE" finds "de".
  auto found = distributions.find(Engine::ToLower(country));
  if (found == distributions.end()) found = distributions.find(kDefaultDistributionKey);
  return found != distributions.end() ? &found->second : nullptr;
}

std::vector<AdsNetModule*> AdsDefaults::GetModulesForDistribution(const Distribution* distribution) const {
  std::vector<AdsNetModule*> wanted;
  for (const auto& module : modules) {
    // A null distribution, which Find can return, allows no network, so the list stays empty.
    const bool isWanted = distribution && distribution->IsModuleAvailable(module->Name());
    if (isWanted && module->IsEnabled()) wanted.push_back(module.get());
  }
  return wanted;
}

}  // namespace Quenvale::GameCore::Features::Ads
