#pragma once

#include "core/results/Callbacks.h"

namespace Host {

// Lets a player without a clan register and join a recommended one. Then calls `then`, even if that failed,
// such as without a server.
void InClan(Quenvale::GameCore::Block<> then);

}  // namespace Host
