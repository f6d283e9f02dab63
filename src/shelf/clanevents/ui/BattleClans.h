#pragma once

#include <functional>
#include <memory>

#include "clans/service/clanserver/Battle.h"
#include "clans/service/clanserver/Clan.h"

namespace Quenvale::Clans {

// Loads the clans of a battle, and calls `show` for each clan that could be loaded, in any order. Positions
// count from 1. The player's own clan is shown at once, and with `loadsOwnAnew` again when it is loaded.
using ShowClanOfBattle =
    std::function<void(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data)>;
void LoadClansOfBattle(const Battle& battle, bool loadsOwnAnew, const ShowClanOfBattle& show);

}  // namespace Quenvale::Clans
