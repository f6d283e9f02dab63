#pragma once

#include <string>

namespace Quenvale::HomeServer {

class Request;

// Whoever becomes a player within a day after a click on an invite from the same address has followed it. Of
// several clicks the latest counts, and each for one player only.
void CreditInvite(const Request& request, const std::string& newPlayer);

}  // namespace Quenvale::HomeServer
