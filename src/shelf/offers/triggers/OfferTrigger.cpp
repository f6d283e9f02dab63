#include "shelf/offers/triggers/OfferTrigger.h"

#include <algorithm>

#include "shelf/offers/triggers/OfferTriggerConverters.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

Engine::Json WithType(OfferTriggerType type, const char* key, std::int64_t value) {
  return Engine::Json::Object({{"type", static_cast<std::int32_t>(type)}, {key, value}});
}

}  // namespace

bool SeasonalOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
  const auto* tick = dynamic_cast<const TickTriggerEvent*>(&triggerEvent);
  return tick && InTimeInterval(tick->CurrentTime);
}

Engine::Json SeasonalOfferTrigger::ToJson() const {
  return SeasonOfferTriggerConverter::Write(*this);
}

bool OfflineTimeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
  const auto* offline = dynamic_cast<const OfflineTimeTriggerEvent*>(&triggerEvent);
  return offline && offline->OfflineTime >= OfflineThreshold;
}

Engine::Json OfflineTimeOfferTrigger::ToJson() const {
  return WithType(TriggerType, OfferTriggerKeys::OfflineTime, OfflineThreshold);
}

bool TotalTimeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
  const auto* tick = dynamic_cast<const TickTriggerEvent*>(&triggerEvent);
  return tick && tick->TotalTime >= TimeThreshold;
}

Engine::Json TotalTimeOfferTrigger::ToJson() const {
  return WithType(TriggerType, OfferTriggerKeys::TotalTime, TimeThreshold);
}

bool CompositeOfferTrigger::TriggersOnEvent(const OfferTriggerEvent& triggerEvent) const {
  return !InnerTriggers.empty() && std::ranges::all_of(InnerTriggers, [&](const auto& inner) {
    return inner->TriggersOnEvent(triggerEvent);
  });
}

Engine::Json CompositeOfferTrigger::ToJson() const {
  return CompositeOfferTriggerConverter::Write(*this);
}

}  // namespace Quenvale::GameCore::Features::Offers
