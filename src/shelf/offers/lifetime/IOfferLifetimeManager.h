#pragma once

#include <cstdint>

#include "shelf/offers/catalogue/Offer.h"
#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

enum class LifetimeCommandType : std::int32_t {
  None = 0,
  View = 1,
  Close = 2,  // ends the offer only if that is said of it
  Purchase = 3,
  Expire = 4,
  Stop = 5,
};

// What is to happen with an offer that runs.
struct LifetimeCommand {
  LifetimeCommandType CommandType = LifetimeCommandType::None;
  OfferEventData Data;
};

// The game's word on offers that run.
class IOfferLifetimeManager {
 public:
  virtual ~IOfferLifetimeManager() = default;
  // At each start, for those that were saved.
  virtual LifetimeCommand CheckActivation(const Offer& offer, const OfferActivation& activation) = 0;
  // For events of the game's own.
  virtual LifetimeCommand ProcessEvent(const OfferLifetimeEvent& lifetimeEvent, const Offer& offer,
                                       OfferActivation& activation) = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
