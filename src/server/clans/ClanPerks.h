#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/modules/perks/GamePerk.h"
#include "server/clans/ClanMembers.h"

namespace Quenvale::HomeServer {

std::vector<Clans::GamePerk> PerksOf(const Request& request, const std::string& clanId);

// `spheres` is how many the member has in all. His clan gets those that he has gained since he joined it.
void CountSpheres(const Request& request, const Membership& member, std::int64_t spheres);

}  // namespace Quenvale::HomeServer
