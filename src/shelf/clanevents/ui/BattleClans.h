#pragma once

#include <functional>
#include <memory>

#include "clans/service/clanserver/Battle.h"
#include "clans/service/clanserver/Clan.h"

namespace Quenvale::Clans {

// Loads the clans of a battle, which names only their ids, and shows each with its place, from 1 on. They
// come in any order, and which can't be had doesn't come. The player's own clan is there at once, and may
// come again as it is now.
using ShowClanOfBattle =
    std::function<void(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data)>;
void LoadClansOfBattle(const Battle& battle, bool loadsOwnAnew, const ShowClanOfBattle& show);

}  // namespace Quenvale::Clans
