#pragma once

#include <cstdint>
#include <string>

#include "clans/service/clanserver/VersusEventData.h"
#include "scene/Color.h"

namespace Quenvale::Clans {
class VersusEventViewConfig;
}

// What the screens of the versus event read from the server's lists. A number that is missing there is 0.
// Points go by their ids, which count from 1.
namespace Quenvale::Clans::VersusStandings {

std::int32_t StarsForWin(const VersusEventData& data, std::int32_t pointId);
std::int32_t PointBonus(const VersusEventData& data, std::int32_t pointId);  // stars for holding the point

std::int32_t PlayerStars(const VersusEventData& data, const std::string& playerId, std::int32_t pointId);
std::int32_t PlayerTotal(const VersusEventData& data, const std::string& playerId);

std::int32_t ClanStars(const VersusEventData& data, const std::string& clanId, std::int32_t pointId);
std::int64_t BossDamage(const VersusEventData& data, const std::string& clanId);
// The bonus for the points on which the clan has more stars than any other.
std::int32_t HeldPointsBonus(const VersusEventData& data, const std::string& clanId);
std::int32_t ClanTotal(const VersusEventData& data, const std::string& clanId);   // without HeldPointsBonus
std::int32_t FinalTotal(const VersusEventData& data, const std::string& clanId);  // with the bonus
// The best clan comes first; clans without a place come last.
ClanList ClansByPlace(const VersusEventData& data);

// Null if the clan has no colour.
const Engine::Color* ClanColor(const VersusEventData& data, const VersusEventViewConfig& config,
                               const std::string& clanId);

}  // namespace Quenvale::Clans::VersusStandings
