#include "shelf/offers/catalogue/OfferShopItem.h"

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Offers {

OfferShopItem::OfferShopItem(const Engine::Json& node, std::string playerId)
    : MonthCount(0), Discount(0.0f), Payload{std::move(playerId), OfferShopItemPayload::kDollars} {
  Engine::ReadTolerantly(node, *this);
}

void OfferShopItem::Describe(Engine::Fields& field) {
  VORNShopItem::Describe(field);
  field("month_count", MonthCount);
  field("discount", Discount);
  field("replaced_offer_name", ReplacedOfferName);
}

}  // namespace Quenvale::GameCore::Features::Offers
