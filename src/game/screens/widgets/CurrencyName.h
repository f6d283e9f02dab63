#pragma once

#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::UI {

// The text key of a currency's name; null if the number stands for no currency.
const char* NameOf(Model::CurrencyType currency);

}  // namespace Quenvale::Emberfield::UI
