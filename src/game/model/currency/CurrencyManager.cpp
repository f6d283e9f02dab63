/*
 * Keeps the rules for earning and spending on top of the stored balances. Amounts are rounded down
 * to whole units before they are checked and applied. The state changes first and the event
 * follows, so its handlers can read the new balance.
 */
#include "game/model/currency/CurrencyManager.h"

#include "game/model/IGameMediator.h"
#include "game/model/statistics/StatisticManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

constexpr double kFirstBoosterTokens = 50;

}  // namespace

Engine::Task<> CurrencyManager::Initialize() {
  // The first tokens go straight to the state, so CurrencyAmountChanged isn't raised for them.
  if (!RestoreState(state)) state.AddCurrency(CurrencyType::BoosterTokens, kFirstBoosterTokens);
  co_return;
}

void CurrencyManager::ResetState() {
  TakeCurrency(CurrencyType::Gold, GetCurrencyAmount(CurrencyType::Gold));
}

CurrencyAmount CurrencyManager::GetCurrencyAmount(CurrencyType type) const {
  const Currency* currency = state.FindCurrency(type);
  return currency ? currency->Amount() : CurrencyAmount::Zero();
}

CurrencyAmount CurrencyManager::GetPreviousCurrencyAmount(CurrencyType type) const {
  const Currency* currency = state.FindCurrency(type);
  return currency ? currency->PreviousAmount() : 0;
}

bool CurrencyManager::AddCurrency(CurrencyType type, CurrencyAmount amount) {
  const CurrencyAmount whole = amount.Floor();
  // 0.9 rounds down to 0 and is refused, while 2.7 adds 2.
  if (whole <= 0) return false;

  state.AddCurrency(type, whole);
  CurrencyAmountChanged.Raise(type);
  if (type == CurrencyType::Gold) {
    gameMediator.StatisticManager().AddAchievementData(AchievementType::GoldTaken, whole);
  }
  return true;
}

bool CurrencyManager::TakeCurrency(CurrencyType type, CurrencyAmount amount) {
  const CurrencyAmount whole = amount.Floor();
  // A negative amount would pass the balance test and then raise the balance. HasEnoughCurrency
  // also rules out a missing entry, so the pointer below isn't null.
  if (whole < 0 || !HasEnoughCurrency(type, whole)) return false;

  state.FindCurrency(type)->Take(whole);
  gameMediator.Save(false);
  CurrencyAmountChanged.Raise(type);
  return true;
}

bool CurrencyManager::HasEnoughCurrency(CurrencyType type, CurrencyAmount amount) const {
  const Currency* currency = state.FindCurrency(type);
  return currency && currency->HasEnough(amount);
}

}  // namespace Quenvale::Emberfield::Model
