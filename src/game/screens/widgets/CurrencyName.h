#pragma once

#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::UI {

// The key of a currency's name. None for those that only have a picture.
const char* NameOf(Model::CurrencyType currency);

}  // namespace Quenvale::Emberfield::UI
