#pragma once

#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Save {

// Ends once all is on disk. Fails if that can't be. For what a player owes as soon as a server has done
// something for him:
//
//   state.SetUnpaidClanCost(cost);
//   co_await SaveNow();
//   co_await connection.Ask(...);
Engine::Task<> SaveNow();

}  // namespace Quenvale::GameCore::Features::Save
