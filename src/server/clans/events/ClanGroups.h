#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/Request.h"
#include "server/clans/events/EventRules.h"

// Who meets whom. A clan's opponents are near its score, and clans of residents are among them. A group stays
// as it was made, and is forgotten some events later.
namespace Quenvale::HomeServer {

struct GroupedClan {
  std::string id;
  double scoreAtStart = 0;  // the sum of its members' scores as the group was made
};

// The clan's group in the event with that number, made when it is first asked for. Later events have higher
// ids, also on a new server.
std::int64_t GroupIdOf(const Request& request, EventKind kind, const HeldEvent& event,
                       const std::string& clanId, int size);
// 0 if it has none.
std::int64_t FindGroupId(const Request& request, EventKind kind, const HeldEvent& event,
                         const std::string& clanId);
std::vector<GroupedClan> ClansOfGroup(const Request& request, std::int64_t groupId);

inline std::vector<GroupedClan> GroupOf(const Request& request, EventKind kind, const HeldEvent& event,
                                        const std::string& clanId, int size) {
  return ClansOfGroup(request, GroupIdOf(request, kind, event, clanId, size));
}

}  // namespace Quenvale::HomeServer
