#include "monetisation/ads/Distribution.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "monetisation/ads/AdsKeys.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

// If two networks draw the same weight, the later one in this list comes first.
constexpr Distribution::Order kNames = {
    AdsKeys::ApplovinAdsKey, AdsKeys::EngineAdsKey,   AdsKeys::MetaAdsKey,   AdsKeys::IronSrcAdsKey,
    AdsKeys::GoogleAdsKey,   AdsKeys::ApplovinMaxKey, AdsKeys::HuaweiAdsKey,
};

bool IsWeighted(float priority) {
  return priority >= 0 && priority < Distribution::ForcedAdsStartPriority;
}

}  // namespace

Distribution::Distribution(const Engine::Json& node) {
  std::ranges::transform(kNames, priorities.begin(),
                         [&](std::string_view name) { return static_cast<float>(node[name].ToDouble(-1)); });
  Normalise();
}

void Distribution::Normalise() {
  float highest = 0;
  for (const float priority : priorities) {
    if (IsWeighted(priority)) highest = std::max(highest, priority);
  }
  if (highest == 0) return;
  for (float& priority : priorities) {
    if (IsWeighted(priority)) priority /= highest;
  }
}

bool Distribution::IsModuleAvailable(std::string_view name) const {
  const auto found = std::ranges::find(kNames, name);
  return found != kNames.end() && priorities[found - kNames.begin()] >= 0;
}

Distribution::Order Distribution::PrioritizeAds() {
  std::array<std::pair<float, std::size_t>, MaxSupportedAdsCount> drawn;  // a weight, and the network's index
  for (std::size_t i = 0; i < drawn.size(); ++i) {
    drawn[i] = {IsWeighted(priorities[i]) ? priorities[i] * random.Decimal() : priorities[i], i};
  }
  std::ranges::sort(drawn, std::greater());
  Order names;
  std::ranges::transform(drawn, names.begin(), [&](const auto& each) {
    return priorities[each.second] >= 0 ? kNames[each.second] : std::string_view();
  });
  return names;
}

}  // namespace Quenvale::GameCore::Features::Ads
