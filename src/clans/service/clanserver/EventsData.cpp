#include "clans/service/clanserver/EventsData.h"

#include <optional>

namespace Quenvale::GameCore::Features::Events {

void EventsItemData::Describe(Engine::Fields& field) {
  bool gotReward = !canTakeReward;  // stays true if the answer leaves it out
  field("event_type", eventType);
  field("event_id", eventId);
  field("got_reward", gotReward);
  field("place", place);
  field("start_date", startDate);
  if (field.IsReading()) endDate = startDate;
  field("end_date", endDate);
  field("additional_data", additionalData);
  canTakeReward = !gotReward;
}

void EventsData::Describe(Engine::Fields& field) {
  field("history", historyEvents);
  field("future_events", futureEvents);
  std::optional<EventsItemData> current;
  if (!currentEvents.empty()) current = currentEvents.front();
  field("current_event", current);
  if (field.IsReading()) currentEvents.clear();
  if (field.IsReading() && current) currentEvents.push_back(*current);
}

}  // namespace Quenvale::GameCore::Features::Events
