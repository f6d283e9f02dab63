#pragma once

#include <string>
#include <vector>

#include "clans/service/clanserver/ClanTops.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// These update clans' size and scores. Call one whenever a clan's members or their scores have changed.
void SumUpClan(const Request& request, const std::string& clanId);
void SumUpClans(const Request& request, const Engine::Json& clanIds);
void SumUpClanOf(const Request& request, const std::string& playerId);

double ScoreOfClan(const Request& request, const std::string& clanId);
// The sum of the clans' scores in each country, the highest first.
std::vector<Clans::CountryTopEntry> ScoresOfCountries(const Request& request);

// At the first call of a day, stores all clans' places as yesterday's. Call it before anything changes them.
void KeepPlacesOfYesterday(const Request& request);

}  // namespace Quenvale::HomeServer
