#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/Request.h"
#include "server/clans/events/EventRules.h"

// Who meets whom. A clan's opponents are near its score, and clans of residents are among them. A group stays
// as it was made, until nobody asks for that event any more.
namespace Quenvale::HomeServer {

struct GroupedClan {
  std::string id;
  double scoreAtStart = 0;  // the sum of its members' scores then
};

// The clan's group in the event with that number, made when it is first asked for.
std::vector<GroupedClan> GroupOf(const Request& request, EventKind kind, const HeldEvent& event,
                                 const std::string& clanId, int size);

}  // namespace Quenvale::HomeServer
