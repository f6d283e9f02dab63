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
  std::string Name;  // the keys of its texts
  std::string Description;

  bool DurationOn = true;                                // it runs out
  std::int64_t DefaultDuration = 0;                      // seconds, unless a season says when it ends
  std::optional<std::int64_t> AwaitSecondsFromPrevious;  // that have to lie between two times

  OfferPlatformTypes PlatformTypes = OfferPlatformTypes::All;
  bool EndOnClose = false;         // when the player closes its view
  bool OneTimeActivation = false;  // it starts only once
  bool OneTimePurchase = false;

  const std::vector<std::unique_ptr<const OfferTrigger>>& Triggers() const { return triggers; }
  const std::vector<OfferRegion>& Regions() const { return regions; }  // none: everywhere
  const std::vector<FallbackOffer>& Fallbacks() const { return fallbacks; }
  const std::vector<OfferItem>& Items() const { return items.Items(); }

  void AddTrigger(std::unique_ptr<const OfferTrigger> trigger);
  void AddRegion(const std::string& region);
  void AddFallback(FallbackOffer fallback) { fallbacks.push_back(std::move(fallback)); }
  void AddItem(OfferItem item) { items.AddItem(std::move(item)); }

  // That of the kind of buyer, or the default one.
  const OfferItem* GetItemByUserType(OfferUserType userType) const {
    return items.GetByTypeOrDefault(userType);
  }
  // One that names the reason comes before those for any reason.
  const FallbackOffer* GetFallbackForReason(std::string_view reason) const;

 private:
  std::vector<std::unique_ptr<const OfferTrigger>> triggers;
  std::vector<OfferRegion> regions;
  std::vector<FallbackOffer> fallbacks;
  OfferItemContainer items;
};

namespace OfferExtensions {

// How long the offer would last if it started now: as long as its season, if it has one. Not above 0 if
// that is over.
std::int64_t CalculateOfferDuration(const Offer& offer, std::int64_t actualTime);

}  // namespace OfferExtensions
}  // namespace Quenvale::GameCore::Features::Offers
