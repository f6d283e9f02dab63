#include "shelf/offers/lifetime/AnalyticsHelper.h"

#include "core/defaults/CoreDefaultsFeature.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Engine::Json;

Json Kind(const OfferActivation& activation) {
  return Json::Object({{"purchase_kind", Engine::ToUpper(Engine::NameOf(activation.UserType))}});
}

}  // namespace

void AnalyticsHelper::ReportOfferView(const OfferActivation& activation,
                                      const OfferActivationHistory& history,
                                      const OfferEventData& eventData) {
  Post("offer_view", Kind(activation), activation, history, eventData);
}

void AnalyticsHelper::ReportOfferPurchase(const OfferActivation& activation,
                                          const OfferActivationHistory& history,
                                          const OfferEventData& eventData) {
  Json parameters = Kind(activation);
  parameters.Set("purchase_time", std::to_string(time.CurrentTime() - activation.StartTime));
  Post("offer_purchase", std::move(parameters), activation, history, eventData);
}

void AnalyticsHelper::Post(const char* eventName, Json parameters, const OfferActivation& activation,
                           const OfferActivationHistory& history, const OfferEventData& eventData) const {
  if (!adapter) return;
  parameters.Set("session", std::to_string(core.SessionsCount()));
  parameters.Set("day", std::to_string(time.CurrentDay()));
  parameters.Set("view_count", std::to_string(history.ViewCount));
  parameters.Set("activation_count", std::to_string(history.ActivationCount));
  parameters.Set("purchase_count", std::to_string(history.PurchaseCount));
  for (const auto& [key, value] : eventData) parameters.Set(key, value);
  adapter->PostEvent(eventName, Json::Object({{activation.Id, std::move(parameters)}}));
}

}  // namespace Quenvale::GameCore::Features::Offers
