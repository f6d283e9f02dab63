#pragma once

#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::UI {

// The key of a currency's name; none for a number that is no currency.
const char* NameOf(Model::CurrencyType currency);

}  // namespace Quenvale::Emberfield::UI
