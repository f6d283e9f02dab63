#pragma once

#include <vector>

#include "game/model/currency/Currency.h"

namespace Quenvale::Emberfield::Model {

// The player's balances, in the order in which he first got the currencies.
class CurrencyState {
 public:
  const std::vector<Currency>& Currencies() const { return currencies; }

  // Null until the player has received some of the currency.
  const Currency* FindCurrency(CurrencyType type) const;
  Currency* FindCurrency(CurrencyType type);
  bool HasCurrency(CurrencyType type) const { return FindCurrency(type); }
  void AddCurrency(CurrencyType type, CurrencyAmount amount);
  void AddCurrency(const Currency& currency) { AddCurrency(currency.Type(), currency.Amount()); }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, currencies); }

 private:
  std::vector<Currency> currencies;
};

}  // namespace Quenvale::Emberfield::Model
