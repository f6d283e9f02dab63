#pragma once

#include <string>

namespace Quenvale::HomeServer {

class Request;

// Credits a new player to the sender of the invite that was last opened from the same address, within a day.
// Each opening counts for one new player.
void CreditInvite(const Request& request, const std::string& newPlayer);

}  // namespace Quenvale::HomeServer
