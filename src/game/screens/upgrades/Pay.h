#pragma once

#include <string>

#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::UI {

// Whether the player has so much. If not, he reads how much is missing: it is for a press on something that
// has a price.
bool CanPay(Model::CurrencyType currency, double price);

// Takes a price out of the player's purse, and reports on what it went: one of AnalyticsKey. Unless he can
// pay, it takes nothing and says no; so it does in the moments before a prestige takes what he would buy.
bool Pay(Model::CurrencyType currency, double price, const std::string& purpose);

}  // namespace Quenvale::Emberfield::UI
