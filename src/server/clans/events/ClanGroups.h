#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/Request.h"
#include "server/clans/events/EventRules.h"

// The groups of clans that meet in an event. A clan's opponents have the nearest scores, and can be clans of
// residents. A group never changes, and is deleted some events later.
namespace Quenvale::HomeServer {

struct GroupedClan {
  std::string id;
  double scoreAtStart = 0;  // the sum of its members' scores when the group was made
};

// The id of the clan's group in this event. The first call makes the group. Later events have higher ids,
// even on a new server.
std::int64_t GroupIdOf(const Request& request, EventKind kind, const HeldEvent& event,
                       const std::string& clanId, int size);
// 0 if the clan has no group.
std::int64_t FindGroupId(const Request& request, EventKind kind, const HeldEvent& event,
                         const std::string& clanId);
std::vector<GroupedClan> ClansOfGroup(const Request& request, std::int64_t groupId);

inline std::vector<GroupedClan> GroupOf(const Request& request, EventKind kind, const HeldEvent& event,
                                        const std::string& clanId, int size) {
  return ClansOfGroup(request, GroupIdOf(request, kind, event, clanId, size));
}

}  // namespace Quenvale::HomeServer
