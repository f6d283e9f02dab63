/*
 * Keeps one entry per currency, found by a linear search and created on the first gain.
 */
#include "game/model/currency/CurrencyState.h"

#include <algorithm>

namespace Quenvale::Emberfield::Model {

const Currency* CurrencyState::FindCurrency(CurrencyType type) const {
  const auto found = std::ranges::find(currencies, type, &Currency::Type);
  return found == currencies.end() ? nullptr : &*found;
}

Currency* CurrencyState::FindCurrency(CurrencyType type) {
  return const_cast<Currency*>(std::as_const(*this).FindCurrency(type));
}

void CurrencyState::AddCurrency(CurrencyType type, CurrencyAmount amount) {
  if (amount <= 0) return;
  Currency* currency = FindCurrency(type);
  // emplace_back may move the entries, so pointers from earlier FindCurrency calls can't be kept
  // past this line.
  if (!currency) currency = &currencies.emplace_back(type);
  currency->Add(amount);
}

}  // namespace Quenvale::Emberfield::Model
