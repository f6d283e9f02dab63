#pragma once

#include <cstdint>
#include <vector>

#include "core/results/Callbacks.h"
#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Events {

// One event of the calendar. Times are in Unix seconds.
struct EventsItemData {
  std::int32_t eventType = 0;
  std::int32_t eventId = 0;
  bool canTakeReward = false;
  std::int32_t place = 0;  // of the player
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

// Those who know what an event of their type is: they register at the EventsFeature.
class IEventRouteHandler {
 public:
  virtual ~IEventRouteHandler() = default;
  virtual std::int32_t EventTypeId() const = 0;
  virtual bool IsRouteAvailable() const = 0;
  virtual void OpenEvent(const EventsItemData& data) = 0;
};

class IEventRewardHandler {
 public:
  virtual ~IEventRewardHandler() = default;
  virtual std::int32_t EventTypeId() const = 0;
  // Calls back once the reward is given.
  virtual void TakeEventReward(const EventsItemData& data, Block<> onSuccess) = 0;
  // The server says that there is nothing to take any more. Whoever has asked for it in another way, and
  // heard no answer, gives it now.
  virtual void OnRewardTaken(const EventsItemData&) {}
};

}  // namespace Quenvale::GameCore::Features::Events
