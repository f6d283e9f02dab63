#include "game/model/codes/GameCodesAdapter.h"

#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"

namespace Quenvale::Emberfield::Model {

GameCore::BonusData GameCodesAdapter::ApplyCode(const GameCore::BonusCode& code) {
  const std::int64_t crystals = code.Data["crystals"].ToInt64();
  if (!Knows(code)) return {};
  gameMediator.CurrencyManager().AddCurrency(CurrencyType::Crystals, static_cast<double>(crystals));
  return {crystals, "crystals", crystals, false};
}

}  // namespace Quenvale::Emberfield::Model
