#pragma once

#include <cstdint>
#include <string>

#include "server/clans/events/EventRules.h"

// What players get for the events of the calendar, once they have ended.
namespace Quenvale::HomeServer {

struct EventResult {
  std::int32_t place = 0;  // 0: none
  bool hasReward = false;  // whether the player has earned one, taken or not
};

// Whoever holds a contest knows how each has done there. He enters himself in his own .cpp, before main
// begins:
//
//   const Contest versus(EventKind::Versus, ResultInVersus);
struct Contest {
  using Judge = EventResult (*)(const Request& request, const EventRule& rule, const HeldEvent& event,
                                const std::string& playerId);

  Contest(EventKind kind, Judge judge);
};

// A reward is taken once, whichever command books it.
bool IsRewardTaken(const Request& request, const HeldEvent& event, const std::string& playerId);
void BookReward(const Request& request, const HeldEvent& event, const std::string& playerId);

}  // namespace Quenvale::HomeServer
