/*
 * Holds a balance together with the balance before its last change. Add, Take and Set pass through
 * Change, which keeps the two in step. Saving covers the type and the amount, so a freshly loaded
 * currency has a previous amount of 0.
 */
#pragma once

#include "game/model/currency/CurrencyAmount.h"
#include "game/model/currency/CurrencyType.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// An amount of one currency.
class Currency {
 public:
  Currency() = default;
  explicit Currency(CurrencyType type) : type(type) {}
  Currency(CurrencyType type, CurrencyAmount amount) : type(type), amount(amount), previousAmount(amount) {}

  CurrencyType Type() const { return type; }
  CurrencyAmount Amount() const { return amount; }
  double PreviousAmount() const { return previousAmount; }  // before the last change; not saved

  void Add(CurrencyAmount toAdd) { Change(amount + toAdd); }
  void Take(CurrencyAmount toTake) { Change(amount - toTake); }  // check HasEnough first
  void Set(CurrencyAmount newAmount) {
    // An equal amount isn't a change: after Add takes 100 to 120, Set(120) leaves the previous
    // amount at 100.
    if (newAmount != amount) Change(newAmount);
  }
  bool HasEnough(CurrencyAmount required) const { return amount >= required; }

  void Describe(Engine::Fields& field) {
    SaveHelper::DescribeNumber(field, "type", type);
    ENGINE_FIELDS(field, amount);
  }

 private:
  void Change(CurrencyAmount newAmount) {
    previousAmount = amount;
    amount = newAmount;
  }

  CurrencyType type{};
  CurrencyAmount amount;
  double previousAmount = 0;
};

}  // namespace Quenvale::Emberfield::Model
