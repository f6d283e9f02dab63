#pragma once

#include "core/adapters/IAnalyticsAdapter.h"
#include "shelf/offers/OfferProviders.h"
#include "shelf/offers/lifetime/IAnalyticsProvider.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Offers {

// Posts "offer_view" and "offer_purchase", each with its data in a member named after the offer's id.
class AnalyticsHelper final : public IAnalyticsProvider {
 public:
  AnalyticsHelper(const CoreDefaults::CoreDefaultsFeature& core, const ITimeProvider& time)
      : core(core), time(time) {}

  void SetAdapter(IAnalyticsAdapter* newAdapter) { adapter = newAdapter; }  // without one it posts nothing

  void ReportOfferView(const OfferActivation& activation, const OfferActivationHistory& history,
                       const OfferEventData& eventData) override;
  void ReportOfferPurchase(const OfferActivation& activation, const OfferActivationHistory& history,
                           const OfferEventData& eventData) override;

 private:
  void Post(const char* eventName, Engine::Json parameters, const OfferActivation& activation,
            const OfferActivationHistory& history, const OfferEventData& eventData) const;

  const CoreDefaults::CoreDefaultsFeature& core;
  const ITimeProvider& time;
  IAnalyticsAdapter* adapter = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Offers
