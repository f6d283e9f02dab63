#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Events {

// One event of the calendar. Times are in Unix seconds.
struct EventsItemData {
  std::int32_t eventType = 0;
  std::int32_t eventId = 0;
  bool canTakeReward = false;
  std::int32_t place = 0;  // of the player or his clan
  std::int64_t startDate = 0;
  std::int64_t endDate = 0;
  Engine::Json additionalData;  // for the event's own code

  void Describe(Engine::Fields& field);
};

struct EventsData {
  std::vector<EventsItemData> historyEvents;
  std::vector<EventsItemData> futureEvents;
  std::vector<EventsItemData> currentEvents;  // at most one

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameCore::Features::Events
