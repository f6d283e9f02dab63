#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::Clans {

// Calls `show` with the number of friends for whom a reward waits; 0 if the server doesn't answer. Does
// nothing if the game has no invites.
void CountWaitingRewards(const GameCore::Block<std::int32_t>& show);

}  // namespace Quenvale::Clans
