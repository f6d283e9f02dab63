#pragma once

#include <string>
#include <vector>

#include "clans/service/clanserver/ClanTops.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// A clan's size and scores follow from its members: to be called whenever these have changed, or the score of
// one of them.
void SumUpClan(const Request& request, const std::string& clanId);
void SumUpClans(const Request& request, const Engine::Json& clanIds);
void SumUpClanOf(const Request& request, const std::string& playerId);

double ScoreOfClan(const Request& request, const std::string& clanId);
// The sums of all clans of each, the highest first.
std::vector<Clans::CountryTopEntry> ScoresOfCountries(const Request& request);

// The first request of a day keeps the places of all clans before anything changes them.
void KeepPlacesOfYesterday(const Request& request);

}  // namespace Quenvale::HomeServer
