#pragma once

#include <cstdint>

namespace Quenvale::GameCore::Features::Offers {

// An event that can start offers, if one of their triggers reacts to it. A game can add its own events and
// triggers.
struct OfferTriggerEvent {
  virtual ~OfferTriggerEvent() = default;
};

struct TickTriggerEvent : OfferTriggerEvent {
  TickTriggerEvent(std::int64_t currentTime, std::int64_t totalTime)
      : CurrentTime(currentTime), TotalTime(totalTime) {}

  std::int64_t CurrentTime;  // Unix seconds
  std::int64_t TotalTime;    // seconds since the first launch
};

// The player was away for a while, and is back.
struct OfflineTimeTriggerEvent final : TickTriggerEvent {
  OfflineTimeTriggerEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
      : TickTriggerEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

  std::int64_t OfflineTime;  // seconds
};

}  // namespace Quenvale::GameCore::Features::Offers
