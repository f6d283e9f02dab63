#pragma once

#include <cstdint>

#include "shelf/offers/catalogue/Offer.h"
#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

enum class LifetimeCommandType : std::int32_t {
  None = 0,
  View = 1,
  Close = 2,  // ends the offer only if its EndOnClose is set
  Purchase = 3,
  Expire = 4,
  Stop = 5,
};

// What is to happen with an offer that runs.
struct LifetimeCommand {
  LifetimeCommandType CommandType = LifetimeCommandType::None;
  OfferEventData Data;
};

// Lets the game decide about running offers.
class IOfferLifetimeManager {
 public:
  virtual ~IOfferLifetimeManager() = default;
  // Called for each running offer when the game starts, and by OfferStorage::RefreshActivations.
  virtual LifetimeCommand CheckActivation(const Offer& offer, const OfferActivation& activation) = 0;
  // Called for the game's own events.
  virtual LifetimeCommand ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                                       OfferActivation& activation) = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
