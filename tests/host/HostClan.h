#pragma once

#include "core/results/Callbacks.h"

namespace Host {

// For what only members of a clan can do: who is in none is registered and joins the first one that takes him.
// It goes on in any case, also without a server.
void InClan(Quenvale::GameCore::Block<> then);

}  // namespace Host
