#pragma once

#include "clans/service/core/ClanParams.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// The clans' settings, from the same file that games use: the maker's in "files/", or else the built-in one.
//
//   const auto perks = ClanParametersOf(request).Of<Clans::PerksStorageConfig>("perks");
Clans::ClanParams ClanParametersOf(const Request& request);

}  // namespace Quenvale::HomeServer
