#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "clans/service/clanserver/VersusEventData.h"
#include "server/clans/events/EventRules.h"
#include "server/clans/events/VersusRules.h"

// The stars that have been won in one versus event, and what follows from them.
namespace Quenvale::HomeServer {

// Stars count for the clan in which the player is when he wins them.
void AddStars(const Request& request, const HeldEvent& event, const std::string& clanId,
              const std::string& playerId, std::int32_t point, std::int32_t stars);
void AddBossDamage(const Request& request, const HeldEvent& event, const std::string& clanId,
                   std::int64_t damage);

struct VersusStars {
  // Of the clan's group as it is now. Residents have fought by then.
  VersusStars(const Request& request, const VersusRules& rules, const HeldEvent& event,
              const std::string& clanId);

  Clans::VersusEventPointsData points;
  Clans::VersusEventPointsData results;  // with the bonus of those points that a clan holds
  std::map<std::string, std::vector<std::int32_t>> playersPoints;  // of the clan's own members
  std::map<std::string, std::int32_t> playersTotals;
  std::map<std::string, std::int64_t> bossDamage;
};

// The clan for which the player has won most, and what he has won there; an empty id if he has won nothing.
struct VersusMerit {
  std::string clanId;
  std::int32_t stars = 0;
};
VersusMerit MeritOf(const Request& request, const HeldEvent& event, const std::string& playerId);

}  // namespace Quenvale::HomeServer
