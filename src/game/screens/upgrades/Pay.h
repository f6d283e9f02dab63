#pragma once

#include <string>

#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::UI {

// Takes a price out of the player's purse, and reports on what it went: one of AnalyticsKey. Without enough
// of that currency it takes nothing and says no; so it does in the moments before a prestige takes what he
// would buy.
bool Pay(Model::CurrencyType currency, double price, const std::string& purpose);

}  // namespace Quenvale::Emberfield::UI
