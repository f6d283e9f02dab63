/*
 * Binds the store document's item list to StoreItemData, using explicit keys where the document's
 * names differ from the members'.
 */
#include "game/model/configuration/StoreConfig.h"

namespace Quenvale::Emberfield::Model {

void StoreItemData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, id);
  field("product_type", productType);
  field("type", itemType);
  ENGINE_FIELDS(field, name, iap);
  field("iap_ios", iosIap);
  field("iap_android", androidIap);
  field("real_on", realPurchaseOn);
  field("ads_on", adsPurchaseOn);
  field("pro_on", proPurchaseOn);
  // The limits from here on admit 0 but no negative prices or amounts; a defaultPrice of 0 is a
  // valid, free item.
  field("equivalent", equivalent, Engine::AtLeast(0));
  field("default_price", defaultPrice, Engine::AtLeast(0));
  field("currency_type", currencyType);
  field("value", amount, Engine::AtLeast(0));
  field("max_available_count", maxAvailableCount, Engine::AtLeast(0));
}

void StoreConfig::Describe(Engine::Fields& field) {
  field("shop_items", StoreItems);
}

}  // namespace Quenvale::Emberfield::Model
