#pragma once

#include <string>

#include "server/Request.h"

namespace Quenvale::HomeServer {

// Whenever the members of a clan have changed, or the score of one: its own scores are their sums.
void SumUpClan(const Request& request, const std::string& clanId);

// The first request of a day keeps the places of all clans, before anything changes them.
void KeepPlacesOfYesterday(const Request& request);

}  // namespace Quenvale::HomeServer
