#pragma once

#include <cstdint>
#include <string>

#include "server/clans/events/EventRules.h"

// Players' results and rewards in the events of the calendar that have ended.
namespace Quenvale::HomeServer {

struct EventResult {
  std::int32_t place = 0;  // 0 if there is none
  bool hasReward = false;  // whether the player has earned one, taken or not
};

// Tells the calendar how players did in one kind of event. A constant in the event's own .cpp registers it:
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
