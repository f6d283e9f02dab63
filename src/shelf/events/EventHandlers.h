#pragma once

#include <cstdint>

#include "clans/service/clanserver/EventsData.h"
#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Events {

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
