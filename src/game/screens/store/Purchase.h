#pragma once

#include <string>

#include "game/model/store/ShopItem.h"

namespace Quenvale::Emberfield::UI::Store {

// Gives the player an item whose price was taken before. Only real money is taken now, by the platform.
void Purchase(const Model::ShopItem& item);

// Gives the player a gift: free, for an ad that he has watched, or for subscribers. If he can't have it now,
// only says why.
void TakeGift(const Model::ShopItem& item);

// Returns whether the player has paid.
bool PurchaseForCurrency(const Model::ShopItem& item);

std::string GoldOfWaves(double waves);

// What a purchase of this item is called in analytics.
const char* PurposeOf(const Model::ShopItem& item);

}  // namespace Quenvale::Emberfield::UI::Store
