#include "shelf/offers/catalogue/Offer.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Offers {

void Offer::AddTrigger(std::unique_ptr<const OfferTrigger> trigger) {
  if (trigger) triggers.push_back(std::move(trigger));
}

void Offer::AddRegion(const std::string& region) {
  if (std::ranges::count(regions, region, &OfferRegion::Region) == 0) regions.push_back({region});
}

const FallbackOffer* Offer::GetFallbackForReason(std::string_view reason) const {
  auto found = std::ranges::find_if(
      fallbacks, [&](const FallbackOffer& fallback) { return fallback.ContainsReason(reason); });
  if (found == fallbacks.end()) found = std::ranges::find_if(fallbacks, &FallbackOffer::IsAnyReason);
  return found != fallbacks.end() ? &*found : nullptr;
}

std::int64_t OfferExtensions::CalculateOfferDuration(const Offer& offer, std::int64_t actualTime) {
  for (const auto& trigger : offer.Triggers()) {
    const auto* season = dynamic_cast<const SeasonalOfferTrigger*>(trigger.get());
    if (season) return season->EndTime - actualTime;
  }
  return offer.DefaultDuration;
}

}  // namespace Quenvale::GameCore::Features::Offers
