#pragma once

#include <string>

#include "game/model/store/ShopItem.h"

namespace Quenvale::Emberfield::UI::Store {

// Hands over an item that is paid for. What costs real money is paid for now, in the dialog of the platform's
// store.
void Purchase(const Model::ShopItem& item);

// A gift: free, for an ad, or for subscribers. Whoever takes one waits for the next, and reads so.
void TakeGift(const Model::ShopItem& item);

// For its price in a currency of the game.
bool PurchaseForCurrency(const Model::ShopItem& item);

// The gold of so many waves, as a text.
std::string GoldOfWaves(double waves);

// On what that currency went, for analytics.
const char* PurposeOf(const Model::ShopItem& item);

}  // namespace Quenvale::Emberfield::UI::Store
