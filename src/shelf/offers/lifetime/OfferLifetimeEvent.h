#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Quenvale::GameCore::Features::Offers {

// Texts that go along with an event into the analytics.
using OfferEventData = std::map<std::string, std::string>;

// Something that may change or end offers that run. A game can have events of its own, and says itself what
// they lead to (IOfferLifetimeManager).
struct OfferLifetimeEvent {
  virtual ~OfferLifetimeEvent() = default;

  OfferEventData EventData;
  void AddEventProperty(const std::string& key, const std::string& value) { EventData[key] = value; }
};

// An event for one offer. All other events are for every running offer.
struct SingleOfferLifetimeEvent : OfferLifetimeEvent {
  explicit SingleOfferLifetimeEvent(std::string offerId) : OfferId(std::move(offerId)) {}

  std::string OfferId;
};

// The player sees the offer, closes its view, or has bought it.
struct ViewOfferLifetimeEvent final : SingleOfferLifetimeEvent {
  using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};
struct CloseOfferLifetimeEvent final : SingleOfferLifetimeEvent {
  using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};
struct PurchaseLifetimeEvent final : SingleOfferLifetimeEvent {
  using SingleOfferLifetimeEvent::SingleOfferLifetimeEvent;
};

struct TickLifetimeEvent : OfferLifetimeEvent {
  TickLifetimeEvent(std::int64_t currentTime, std::int64_t totalTime)
      : CurrentTime(currentTime), TotalTime(totalTime) {}

  std::int64_t CurrentTime;  // Unix seconds
  std::int64_t TotalTime;    // seconds since the first launch
};

// The player was away for a while, and is back.
struct OfflineTimeLifetimeEvent final : TickLifetimeEvent {
  OfflineTimeLifetimeEvent(std::int64_t offlineTime, std::int64_t currentTime, std::int64_t totalTime)
      : TickLifetimeEvent(currentTime, totalTime), OfflineTime(offlineTime) {}

  std::int64_t OfflineTime;  // seconds
};

}  // namespace Quenvale::GameCore::Features::Offers
