#pragma once

#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

// Reports what players do with offers. `history` already includes the view or purchase.
class IAnalyticsProvider {
 public:
  virtual ~IAnalyticsProvider() = default;
  virtual void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory& history,
                               const OfferEventData& eventData) = 0;
  virtual void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory& history,
                                   const OfferEventData& eventData) = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
