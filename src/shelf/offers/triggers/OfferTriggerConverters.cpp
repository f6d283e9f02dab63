#include "shelf/offers/triggers/OfferTriggerConverters.h"

#include "libs/text/DateText.h"
#include "shelf/offers/triggers/OfferTriggerFactory.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Engine::Json;

Json NumberOf(OfferTriggerType type) {
  return static_cast<std::int32_t>(type);
}

}  // namespace

std::unique_ptr<SeasonalOfferTrigger> SeasonOfferTriggerConverter::Read(const Json& data) {
  const std::string start = data[OfferTriggerKeys::StartDateTime].ToString();
  const std::string end = data[OfferTriggerKeys::EndDateTime].ToString();
  if (start.empty() || end.empty()) return nullptr;
  return std::make_unique<SeasonalOfferTrigger>(DateText::Read(start), DateText::Read(end));
}

Json SeasonOfferTriggerConverter::Write(const SeasonalOfferTrigger& trigger) {
  return Json::Object({{OfferTriggerKeys::Type, NumberOf(trigger.TriggerType)},
                       {OfferTriggerKeys::StartDateTime, DateText::Write(trigger.StartTime)},
                       {OfferTriggerKeys::EndDateTime, DateText::Write(trigger.EndTime)}});
}

std::unique_ptr<CompositeOfferTrigger> CompositeOfferTriggerConverter::Read(const Json& data) const {
  const Json& inner = data[OfferTriggerKeys::Inner];
  if (!inner.IsArray()) return nullptr;
  std::vector<std::unique_ptr<OfferTrigger>> triggers;
  for (const Json& item : inner.Items()) {
    if (auto trigger = innerFactory.Create(item)) triggers.push_back(std::move(trigger));
  }
  return std::make_unique<CompositeOfferTrigger>(std::move(triggers));
}

Json CompositeOfferTriggerConverter::Write(const CompositeOfferTrigger& trigger) {
  Json inner = Json::Array();
  for (const auto& item : trigger.InnerTriggers) inner.Add(item->ToJson());
  return Json::Object(
      {{OfferTriggerKeys::Type, NumberOf(trigger.TriggerType)}, {OfferTriggerKeys::Inner, std::move(inner)}});
}

}  // namespace Quenvale::GameCore::Features::Offers
