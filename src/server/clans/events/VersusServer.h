#pragma once

#include <string>

#include "clans/service/members/ClanAnswers.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// What a clan's member has to know of the versus event: when the one that runs ends, or the last one did.
void TellOfVersus(const Request& request, Clans::PlayerMainInfo& info);

}  // namespace Quenvale::HomeServer
