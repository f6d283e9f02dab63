#pragma once

#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

// Counts what players do with offers. The history counts the view or purchase already.
class IAnalyticsProvider {
 public:
  virtual ~IAnalyticsProvider() = default;
  virtual void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory& history,
                               const OfferEventData& eventData) = 0;
  virtual void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory& history,
                                   const OfferEventData& eventData) = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
