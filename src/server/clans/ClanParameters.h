#pragma once

#include "clans/service/core/ClanParams.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// The numbers of the clans, by the same file by which the games go: the one that the maker has laid into
// "files/", or the game's own.
//
//   const auto perks = ClanParametersOf(request).Of<Clans::PerksStorageConfig>("perks");
Clans::ClanParams ClanParametersOf(const Request& request);

}  // namespace Quenvale::HomeServer
