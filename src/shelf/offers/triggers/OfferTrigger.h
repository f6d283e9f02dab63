#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "data/Json.h"
#include "shelf/offers/triggers/OfferTriggerEvent.h"

namespace Quenvale::GameCore::Features::Offers {

// Documents use the numbers.
enum class OfferTriggerType : std::int32_t {
  Seasonal = 1,
  OfflineTime = 2,
  TotalTime = 3,
  Composite = 10,
  Custom = 11,  // and all above: triggers of the game's own
};

namespace OfferTriggerTypeExtensions {

constexpr bool IsCustom(OfferTriggerType type) {
  return type > OfferTriggerType::Composite;
}

}  // namespace OfferTriggerTypeExtensions

// Says on which events an offer may start. Each tick of the game clock is one.
class OfferTrigger {
 public:
  explicit OfferTrigger(OfferTriggerType triggerType) : TriggerType(triggerType) {}
  virtual ~OfferTrigger() = default;

  const OfferTriggerType TriggerType;

  virtual bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const = 0;
  virtual Engine::Json ToJson() const = 0;  // in the form that its factory reads
};

// Fires from `StartTime` to `EndTime`.
class SeasonalOfferTrigger final : public OfferTrigger {
 public:
  SeasonalOfferTrigger(std::int64_t startTime, std::int64_t endTime)
      : OfferTrigger(OfferTriggerType::Seasonal), StartTime(startTime), EndTime(endTime) {}

  const std::int64_t StartTime;  // Unix seconds
  const std::int64_t EndTime;

  std::int64_t Duration() const { return EndTime - StartTime; }
  bool InTimeInterval(std::int64_t time) const { return StartTime <= time && time <= EndTime; }

  bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;
  Engine::Json ToJson() const override;
};

// Fires when the player comes back after at least `OfflineThreshold` seconds.
class OfflineTimeOfferTrigger final : public OfferTrigger {
 public:
  explicit OfflineTimeOfferTrigger(std::int64_t offlineThreshold)
      : OfferTrigger(OfferTriggerType::OfflineTime), OfflineThreshold(offlineThreshold) {}

  const std::int64_t OfflineThreshold;

  bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;
  Engine::Json ToJson() const override;
};

// Fires every second from `TimeThreshold` seconds after the first launch on.
class TotalTimeOfferTrigger final : public OfferTrigger {
 public:
  explicit TotalTimeOfferTrigger(std::int64_t timeThreshold)
      : OfferTrigger(OfferTriggerType::TotalTime), TimeThreshold(timeThreshold) {}

  const std::int64_t TimeThreshold;

  bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;
  Engine::Json ToJson() const override;
};

// Fires if all inner triggers fire on the same event. Without inner triggers it never fires.
class CompositeOfferTrigger final : public OfferTrigger {
 public:
  explicit CompositeOfferTrigger(std::vector<std::unique_ptr<OfferTrigger>> innerTriggers)
      : OfferTrigger(OfferTriggerType::Composite), InnerTriggers(std::move(innerTriggers)) {}

  const std::vector<std::unique_ptr<OfferTrigger>> InnerTriggers;

  bool TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const override;
  Engine::Json ToJson() const override;
};

}  // namespace Quenvale::GameCore::Features::Offers
