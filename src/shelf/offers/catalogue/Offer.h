#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "shelf/offers/catalogue/FallbackOffer.h"
#include "shelf/offers/catalogue/OfferItem.h"
#include "shelf/offers/catalogue/OfferTypes.h"
#include "shelf/offers/triggers/OfferTrigger.h"

namespace Quenvale::GameCore::Features::Offers {

struct OfferRegion {
  std::string Region;  // as the device names it: "US"

  bool operator==(const OfferRegion&) const = default;
};

// A special offer of the catalogue: what it sells to whom, and when, where and how often it may start. A game
// can derive its own.
class Offer {
 public:
  virtual ~Offer() = default;

  std::string Id;
  Offers::OfferType OfferType{};
  std::string Name;  // like Description, the key of a text
  std::string Description;

  bool DurationOn = true;                                // the offer runs out
  std::int64_t DefaultDuration = 0;                      // seconds; ignored if a season ends the offer
  std::optional<std::int64_t> AwaitSecondsFromPrevious;  // minimum from the offer's end to its next start

  OfferPlatformTypes PlatformTypes = OfferPlatformTypes::All;
  bool EndOnClose = false;         // when the player closes its view
  bool OneTimeActivation = false;
  bool OneTimePurchase = false;

  const std::vector<std::unique_ptr<const OfferTrigger>>& Triggers() const { return triggers; }
  const std::vector<OfferRegion>& Regions() const { return regions; }  // empty: everywhere
  const std::vector<FallbackOffer>& Fallbacks() const { return fallbacks; }
  const std::vector<OfferItem>& Items() const { return items.Items(); }

  void AddTrigger(std::unique_ptr<const OfferTrigger> trigger);
  void AddRegion(const std::string& region);
  void AddFallback(FallbackOffer fallback) { fallbacks.push_back(std::move(fallback)); }
  void AddItem(OfferItem item) { items.AddItem(std::move(item)); }

  const OfferItem* GetItemByUserType(OfferUserType userType) const {
    return items.GetByTypeOrDefault(userType);
  }
  // A fallback that names the reason comes before one for any reason.
  const FallbackOffer* GetFallbackForReason(std::string_view reason) const;

 private:
  std::vector<std::unique_ptr<const OfferTrigger>> triggers;
  std::vector<OfferRegion> regions;
  std::vector<FallbackOffer> fallbacks;
  OfferItemContainer items;
};

namespace OfferExtensions {

// How many seconds the offer would last if it started now: until its season ends, if it has one outside
// composite triggers. 0 or less if that has passed.
std::int64_t CalculateOfferDuration(const Offer& offer, std::int64_t actualTime);

}  // namespace OfferExtensions
}  // namespace Quenvale::GameCore::Features::Offers
