#pragma once

#include <vector>

#include "game/model/currency/Currency.h"

namespace Quenvale::Emberfield::Model {

// The player's balances, in the order in which he came to know the currencies.
class CurrencyState {
 public:
  const std::vector<Currency>& Currencies() const { return currencies; }

  // None until the player has received some of it.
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
