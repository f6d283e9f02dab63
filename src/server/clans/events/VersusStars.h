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
  // The clan's group as it is now, with its residents' battles until now.
  VersusStars(const Request& request, const VersusRules& rules, const HeldEvent& event,
              const std::string& clanId);

  Clans::VersusEventPointsData points;
  Clans::VersusEventPointsData results;  // includes the bonus for the points that a clan holds
  std::map<std::string, std::vector<std::int32_t>> playersPoints;  // of the clan's present and past members
  std::map<std::string, std::int32_t> playersTotals;
  std::map<std::string, std::int64_t> bossDamage;
};

// The clan for which the player has won most stars, and how many; `clanId` is empty if he has won none.
struct VersusMerit {
  std::string clanId;
  std::int32_t stars = 0;
};
VersusMerit MeritOf(const Request& request, const HeldEvent& event, const std::string& playerId);

}  // namespace Quenvale::HomeServer
