#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::Clans {

// Tells for how many friends the player can take a reward; 0 if the server doesn't answer.
void CountWaitingRewards(const GameCore::Block<std::int32_t>& show);

}  // namespace Quenvale::Clans
