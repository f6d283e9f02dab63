#pragma once

#include <string>

#include "clans/service/members/ClanAnswers.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// Tells a clan's member when the running versus event ends, or when the last one ended.
void TellOfVersus(const Request& request, Clans::PlayerMainInfo& info);

}  // namespace Quenvale::HomeServer
