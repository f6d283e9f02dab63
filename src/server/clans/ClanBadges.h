#pragma once

#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "server/Request.h"

namespace Quenvale::Clans {
struct Clan;
}

namespace Quenvale::HomeServer {

// The highest level of the badge that `value` is enough for.
std::int32_t LevelOfBadge(const Request& request, const std::string& badgeId, double value);

// The clan's badges. Their levels never fall, and later calls report new ones in the clan's feed.
std::vector<GameCore::ClanBadge> BadgesOf(const Request& request, const Clans::Clan& clan);

// Counts a message for the clan's badge, since the feed deletes old ones.
void CountMessage(const Request& request, const std::string& clanId);

}  // namespace Quenvale::HomeServer
