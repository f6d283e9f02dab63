#pragma once

#include <string>
#include <string_view>

#include "core/adapters/IGameAdapter.h"
#include "data/Fields.h"
#include "events/Lifetime.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Save {

// A debt of the player for something that a server does for him. It is saved before the server is asked, and
// paid once it is certain that the server has done it. So the player pays once, even if the answer gets lost
// or the game ends before it comes.
//
//   co_await owed.Owe(price, id);
//   co_await connection.Ask(ResetPerks{playerId, id});
//   owed.Settle(true, game);
//
// If the answer was lost, call Settle when a later one shows what the server has done.
class OwedPayment {
 public:
  explicit OwedPayment(PlaceOfSpendResources place) : place(place) {}

  // Ends once the debt is on disk. If it can't be saved, Owe fails with kNotSaved and drops the new debt.
  // Replaces an open debt, and fails if the last one must still be paid. The server can repeat the `id`
  // later, to show that it has done its work.
  Engine::Task<> Owe(double price, std::string id = {});

  // Charges the player if the server has done its work. If he can't pay now, a later call charges him.
  // Returns true for the first call with `isDone` after Owe.
  bool Settle(bool isDone, IGameAdapter& game);

  // Like Settle, but drops the debt if `isDone` is false. Call it when the outcome is certain.
  void End(bool isDone, IGameAdapter& game);

  bool IsOpen() const { return IsOwed() && !isDone; }  // not known yet whether the server has done it
  bool IsOwed() const { return price >= 0; }
  const std::string& Id() const { return id; }

  // Describes the debt as one field of a record, which must be in the same save as the player's money.
  void Describe(Engine::Fields& field, std::string_view name);
  // Describes the debt's fields among those of a record.
  void Describe(Engine::Fields& field);

  Engine::Lifetime lifetime;

 private:
  void Pay(IGameAdapter& game);

  PlaceOfSpendResources place;
  std::string id;
  double price = -1;  // -1: there is no debt
  bool isDone = false;
};

}  // namespace Quenvale::GameCore::Features::Save
