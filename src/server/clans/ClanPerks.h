#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/modules/perks/GamePerk.h"
#include "server/clans/ClanMembers.h"

namespace Quenvale::HomeServer {

// What a clan has raised.
std::vector<Clans::GamePerk> PerksOf(const Request& request, const std::string& clanId);

// The member has so many spheres in all. What he has gained since he came to his clan counts there.
void CountSpheres(const Request& request, const Membership& member, std::int64_t spheres);

}  // namespace Quenvale::HomeServer
