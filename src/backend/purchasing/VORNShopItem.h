#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/adapters/Commerce.h"

namespace Quenvale::GameCore {

// What the store says of a subscription.
struct SubscriptionAdditionalInfo {
  std::string subscriptionPeriod;
  std::string trialSubPeriod;
  std::int32_t introductoryPriceNumberOfPeriods = 0;
  double introductoryPrice = 0;
  std::string introductoryPriceLocale;  // a currency's code
};

// Something that the store sells.
struct PurchaseVORNItem {
  std::string IapName;  // its id in the store's catalogue
  double DollarEquivalent = 0;
  std::optional<SubscriptionAdditionalInfo> SubInfo;  // of subscriptions only
};

// The same as the game's shop has it.
struct VORNShopItem : PurchaseVORNItem {
  std::int32_t Id = 0;
  std::string Name;
};

namespace PurchaseShopItemExtensions {

inline CommerceProduct ToCommerceProduct(const VORNShopItem& shopItem) {
  return CommerceProduct(shopItem.IapName)
      .WithName(shopItem.Name)
      .WithActualPrice(shopItem.DollarEquivalent, CommercePrice::DollarUnit);
}
inline CommerceOrder ToCommerceOrder(const VORNShopItem& shopItem) {
  return CommerceOrder(ToCommerceProduct(shopItem));
}

}  // namespace PurchaseShopItemExtensions
}  // namespace Quenvale::GameCore
