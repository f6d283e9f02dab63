#pragma once

#include <cstdint>
#include <string>

#include "backend/purchasing/PurchaseVORNItem.h"
#include "core/adapters/Commerce.h"

namespace Quenvale::GameCore {

// A product as the game's shop has it.
struct VORNShopItem : PurchaseVORNItem {
  std::int32_t Id = 0;
  std::string Name;

  void Describe(Engine::Fields& field) {
    PurchaseVORNItem::Describe(field);
    field("id", Id);
    field("name", Name);
  }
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
