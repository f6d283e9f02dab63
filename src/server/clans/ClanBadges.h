#pragma once

#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "server/Request.h"

namespace Quenvale::Clans {
struct Clan;
}

namespace Quenvale::HomeServer {

// How many of the badge's levels somebody has reached who has come so far.
std::int32_t LevelOfBadge(const Request& request, const std::string& badgeId, double value);

// What the clan has reached by now. It keeps that, and its members read of each new level in their feed.
std::vector<GameCore::ClanBadge> BadgesOf(const Request& request, const Clans::Clan& clan);

// A member has written something. The feed forgets it, the clan's badge doesn't.
void CountMessage(const Request& request, const std::string& clanId);

}  // namespace Quenvale::HomeServer
