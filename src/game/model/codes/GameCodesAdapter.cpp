#include "game/model/codes/GameCodesAdapter.h"

#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"

namespace Quenvale::Emberfield::Model {

// The server takes no code twice, so what it has brought is saved at once.
GameCore::BonusData GameCodesAdapter::ApplyCode(const GameCore::BonusCode& code) {
  const std::int64_t crystals = code.Data["crystals"].ToInt64();
  if (crystals <= 0) return {};
  gameMediator.CurrencyManager().AddCurrency(CurrencyType::Crystals, static_cast<double>(crystals));
  gameMediator.Save(false);
  return {crystals, "crystals", crystals, false};
}

}  // namespace Quenvale::Emberfield::Model
