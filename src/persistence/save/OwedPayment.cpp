/*
 * Moves a debt through three states: none (price -1), open (price set, isDone false) and due
 * (isDone true). Owe opens it and waits for the save, Settle and End mark it due, and Pay clears
 * it in the same step that spends the currency.
 */
#include "persistence/save/OwedPayment.h"

#include <utility>

#include "core/results/Answer.h"
#include "events/Bound.h"
#include "persistence/save/SaveNow.h"

namespace Quenvale::GameCore::Features::Save {

Engine::Task<> OwedPayment::Owe(double newPrice, std::string newId) {
  if (isDone) throw Failure(kUnknownError, "The last one is still to be paid");
  const OwedPayment before = *this;
  price = newPrice;
  id = std::move(newId);
  try {
    co_await SaveNow();
  } catch (const Failure&) {
    *this = before;
    throw;
  }
}

bool OwedPayment::Settle(bool isDoneNow, IGameAdapter& game) {
  const bool isNews = IsOpen() && isDoneNow;
  isDone |= isNews;
  if (isDone) Pay(game);
  return isNews;
}

void OwedPayment::End(bool isDoneNow, IGameAdapter& game) {
  Settle(isDoneNow, game);
  if (IsOpen()) *this = OwedPayment(place);
}

void OwedPayment::Pay(IGameAdapter& game) {
  const auto pay = [this, &game] {
    // Settle may run again before the game calls back, so two callbacks can be pending. The first
    // resets the debt, and the second then finds isDone false and charges nothing.
    if (!isDone) return;
    const double owed = price;
    *this = OwedPayment(place);
    game.SpendHardCurrency(owed, place);
  };
  game.PrepareForSpendHardCurrency(price, Engine::Bound(*this, pay), {});
}

void OwedPayment::Describe(Engine::Fields& field, std::string_view name) {
  if (!field.IsReading() && !IsOwed()) return;
  Engine::Json record;
  if (!field.IsReading()) record = Engine::ToJson(*this);
  field(name, record);
  if (!field.IsReading()) return;
  // Older versions saved only the price.
  if (record.IsNumber()) record = Engine::Json::Object({{"price", record}});
  Engine::ReadTolerantly(record, *this);
}

void OwedPayment::Describe(Engine::Fields& field) {
  field("id", id);
  field("price", price, Engine::AtLeast(0));
  field("isDone", isDone);
  // Without a debt, an isDone left over from the record would make Owe refuse every new one.
  if (!IsOwed()) isDone = false;
}

}  // namespace Quenvale::GameCore::Features::Save
