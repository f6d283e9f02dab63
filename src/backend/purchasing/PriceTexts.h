#pragma once

#include <string>

#include "backend/purchasing/PurchaseVORNItem.h"

// Prices that are shown beside an item's own, written as the store writes that: "$1.99" becomes "$4.00". All
// are empty without an item.
namespace Quenvale::GameCore::PurchaseShopItemExtensions {

std::string ReplaceLocalizedPrice(const PurchaseVORNItem* item, double value);
// What one of so many periods costs.
std::string ReplaceWithPeriodicPrice(const PurchaseVORNItem* item, double price, double period);
std::string ReplaceLocalizedPriceWithMultiplier(const PurchaseVORNItem* item, double multiplier);

}  // namespace Quenvale::GameCore::PurchaseShopItemExtensions
