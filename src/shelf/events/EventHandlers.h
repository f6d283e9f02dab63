#pragma once

#include <cstdint>

#include "clans/service/clanserver/EventsData.h"
#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Events {

// Opens the events of one type. While IsRouteAvailable() is false, the game adapter does that instead.
// Register it with the EventsFeature, like the IEventRewardHandler below.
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
  virtual void TakeEventReward(const EventsItemData& data, Block<> onSuccess) = 0;
  // Called at each load of the calendar, for past events without a reward to take. A handler that claimed the
  // reward, but never got the server's answer, gives it now.
  virtual void OnRewardTaken(const EventsItemData&) {}
};

}  // namespace Quenvale::GameCore::Features::Events
