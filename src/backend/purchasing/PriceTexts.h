#pragma once

#include <string>

#include "backend/purchasing/PurchaseVORNItem.h"

// An item's price text with another number; empty if `item` is null. Only the function with a multiplier
// rounds as the store does: twice "$1.99" is "$4.00".
namespace Quenvale::GameCore::PurchaseShopItemExtensions {

std::string ReplaceLocalizedPrice(const PurchaseVORNItem* item, double value);
// The price of a single period: `price` divided by `period`.
std::string ReplaceWithPeriodicPrice(const PurchaseVORNItem* item, double price, double period);
std::string ReplaceLocalizedPriceWithMultiplier(const PurchaseVORNItem* item, double multiplier);

}  // namespace Quenvale::GameCore::PurchaseShopItemExtensions
