#pragma once

#include <memory>

#include "data/Json.h"
#include "shelf/offers/triggers/OfferTrigger.h"

namespace Quenvale::GameCore::Features::Offers {

class IOfferTriggerFactory;

// The members of a trigger in a document.
namespace OfferTriggerKeys {

inline constexpr const char* Type = "type";
inline constexpr const char* StartDateTime = "start_date_time";
inline constexpr const char* EndDateTime = "end_date_time";
inline constexpr const char* OfflineTime = "offline_time";
inline constexpr const char* TotalTime = "total_time";
inline constexpr const char* Inner = "inner";

}  // namespace OfferTriggerKeys

// { "type": 1, "start_date_time": "2026-12-24 18:00:00Z", "end_date_time": "2027-01-06" }
// A date alone is the beginning of that day on the player's clock.
class SeasonOfferTriggerConverter {
 public:
  // Null if a date is missing. Throws if a date can't be read.
  static std::unique_ptr<SeasonalOfferTrigger> Read(const Engine::Json& data);
  static Engine::Json Write(const SeasonalOfferTrigger& trigger);
};

// { "type": 10, "inner": [triggers] }
class CompositeOfferTriggerConverter {
 public:
  explicit CompositeOfferTriggerConverter(const IOfferTriggerFactory& innerFactory)
      : innerFactory(innerFactory) {}

  std::unique_ptr<CompositeOfferTrigger> Read(const Engine::Json& data) const;  // null without a list
  static Engine::Json Write(const CompositeOfferTrigger& trigger);

 private:
  const IOfferTriggerFactory& innerFactory;
};

}  // namespace Quenvale::GameCore::Features::Offers
