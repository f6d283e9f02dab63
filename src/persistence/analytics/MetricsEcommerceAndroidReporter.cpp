/*
 * Builds the JSON records that describe the player's way through the store and passes each to the
 * SDK in one ReportEcommerce call. Small functions make the parts, such as a price or a screen,
 * and the records for products, referrers and orders are put together from them. The "type" of the
 * outer record tells which parts go with it. Absent optional values and empty texts, other than
 * ids, become a missing Json, so a reader can't count on their keys.
 */
#include "persistence/analytics/MetricsEcommerceAndroidReporter.h"

#include <cstdint>

#include "data/Json.h"
#include "persistence/analytics/PurchasePayloadJsonConverter.h"
#include "persistence/analytics/outside/MetricsSdk.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

using Engine::Json;

// Missing if unknown: a missing Json is left out of the record.
Json Known(const std::string& text) {
  return text.empty() ? Json() : Json(text);
}
Json Known(const std::vector<std::string>& texts) {
  // Stays missing until a text is added, so an empty list leaves out its key instead of giving an
  // empty array.
  Json list;
  for (const std::string& text : texts) list.Add(text);
  return list;
}
Json Known(const IPurchasePayload& payload) {
  return payload.empty() ? Json() : PurchasePayloadJsonConverter::WriteJson(payload);
}

// Writes the price as whole millionths with its unit: 4.35 becomes 4350000. Without a price the
// whole record is missing, which is not the same as a price of 0, written as 0.
Json PriceRecord(const std::optional<CommercePrice>& price) {
  if (!price) return {};
  // A double can't hold a price such as 4.35 exactly. Without rounding, it could lose a millionth.
  const double millionths = Engine::RoundHalfEven(price->Price * 1'000'000, 3);
  return Json::Object({{"amountMillionths", Engine::ToInt64Saturated(millionths)}, {"unit", price->Unit}});
}

Json ScreenRecord(const CommerceScreenView& view) {
  return Json::Object(
      {{"name", Known(view.Name)}, {"categoriesPath", Known(view.Path)}, {"payload", Known(view.Payload)}});
}

Json ProductRecord(const CommerceProduct& product) {
  // The id is written even if it is empty, unlike the name, which is a separate text and is then
  // left out.
  return Json::Object({{"id", product.InAppName},
                       {"actualPrice", PriceRecord(product.ActualPrice)},
                       {"name", Known(product.Name)},
                       {"originalPrice", PriceRecord(product.OriginalPrice)},
                       {"categoriesPath", Known(product.Path)},
                       {"promoCodes", Known(product.PromoCodes)},
                       {"payload", Known(product.Payload)}});
}

Json ReferrerRecord(const CommerceReferrer& referrer) {
  return Json::Object({{"identifier", Known(referrer.Identifier)},
                       {"type", Known(referrer.Type)},
                       {"screen", referrer.ScreenView ? ScreenRecord(*referrer.ScreenView) : Json()}});
}

// An order holds one product, so the list has a single item with quantity 1. The order's id is the
// product's InAppName, the same text as the id in the item's product record. The actual price is
// written twice, in the product record and as the item's price, and both are left out if it is
// unknown.
Json OrderRecord(const CommerceOrder& order) {
  const Json item = Json::Object({{"product", ProductRecord(order.Product)},
                                  {"price", PriceRecord(order.Product.ActualPrice)},
                                  {"quantity", 1.0},
                                  {"referrer", order.Referrer ? ReferrerRecord(*order.Referrer) : Json()}});
  return Json::Object(
      {{"id", order.Product.InAppName}, {"items", Json::Array({item})}, {"payload", Known(order.Payload)}});
}

}  // namespace

void MetricsEcommerceAndroidReporter::ReportScreenView(const CommerceScreenView& screenView) {
  Instance.ReportEcommerce(Json::Object({{"type", "showScreen"}, {"screen", ScreenRecord(screenView)}}));
}

void MetricsEcommerceAndroidReporter::ReportProductCardView(const CommerceProduct& product,
                                                            const CommerceScreenView& screenView) {
  Instance.ReportEcommerce(Json::Object({{"type", "showProductCard"},
                                         {"product", ProductRecord(product)},
                                         {"screen", ScreenRecord(screenView)}}));
}

void MetricsEcommerceAndroidReporter::ReportProductDetailsView(const CommerceProduct& product,
                                                               const CommerceReferrer& referrer) {
  // The referrer is required here, whereas an order may come without one.
  Instance.ReportEcommerce(Json::Object({{"type", "showProductDetails"},
                                         {"product", ProductRecord(product)},
                                         {"referrer", ReferrerRecord(referrer)}}));
}

void MetricsEcommerceAndroidReporter::ReportBeginCheckout(const CommerceOrder& order) {
  Instance.ReportEcommerce(Json::Object({{"type", "beginCheckout"}, {"order", OrderRecord(order)}}));
}

void MetricsEcommerceAndroidReporter::ReportPurchase(const CommerceOrder& order) {
  // Carries the same order record as ReportBeginCheckout, so only the type tells the two apart.
  Instance.ReportEcommerce(Json::Object({{"type", "purchase"}, {"order", OrderRecord(order)}}));
}

}  // namespace Quenvale::GameCore::Features::Analytics
