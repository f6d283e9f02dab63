#pragma once

#include <string>
#include <string_view>

#include "core/adapters/IGameAdapter.h"
#include "data/Fields.h"
#include "events/Lifetime.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Save {

// What the player owes for something that a server does for him, the mirror of GivenOnce. It stands in his
// save before the server is asked, and he pays once it is certain that it was done. So he pays once, also if
// the answer gets lost, or the game ends before it comes.
//
//   co_await owed.Owe(price, id);
//   co_await connection.Ask(ResetPerks{playerId, id});
//   owed.Settle(true, game);
//
// Whoever hears later what the server has done calls Settle too.
class OwedPayment {
 public:
  explicit OwedPayment(PlaceOfSpendResources place) : place(place) {}

  // Ends once the debt is on disk. If it can't be saved, this fails with kNotSaved, and he owes nothing more
  // than before. By the id, the server may tell what it has done.
  Engine::Task<> Owe(double price, std::string id = {});

  // Who has spent the price meanwhile pays at a later call. Returns whether it is news that it was done.
  bool Settle(bool isDone, IGameAdapter& game);

  // The same where it is certain what has become of it: he owes nothing for what was not done.
  void End(bool isDone, IGameAdapter& game);

  bool IsOpen() const { return IsOwed() && !isDone; }  // nobody knows whether the server has done it
  bool IsOwed() const { return price >= 0; }
  const std::string& Id() const { return id; }

  // For the record that keeps it, which has to be part of the same save as the player's money.
  void Describe(Engine::Fields& field, std::string_view name);
  // The same among the fields of a record that says more of what he owes for.
  void Describe(Engine::Fields& field);

  Engine::Lifetime lifetime;

 private:
  void Pay(IGameAdapter& game);

  PlaceOfSpendResources place;
  std::string id;
  double price = -1;  // he owes nothing
  bool isDone = false;
};

}  // namespace Quenvale::GameCore::Features::Save
