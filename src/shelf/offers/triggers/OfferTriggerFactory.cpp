#include "shelf/offers/triggers/OfferTriggerFactory.h"

#include <algorithm>
#include <functional>
#include <stdexcept>

#include "core/clock/TimeModule.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Chronometer::TimeModule;

std::int32_t ReadType(const Engine::Json& triggerData) {
  const std::string given = triggerData[OfferTriggerKeys::Type].ToString();
  if (const auto type = Engine::ParseInt(given)) return *type;
  throw std::runtime_error("An offer's trigger has the type \"" + given + "\", which is no whole number");
}

bool IsDefault(const std::unique_ptr<IOfferTriggerFactory>& factory) {
  return dynamic_cast<const DefaultOfferTriggerFactory*>(factory.get()) != nullptr;
}

}  // namespace

std::unique_ptr<OfferTrigger> DefaultOfferTriggerFactory::Create(const Engine::Json& triggerData) const {
  if (!triggerData.IsObject()) throw std::runtime_error("An offer's trigger is no object");
  if (!triggerData.Has(OfferTriggerKeys::Type)) return nullptr;
  switch (static_cast<OfferTriggerType>(ReadType(triggerData))) {
    case OfferTriggerType::Seasonal:
      return SeasonOfferTriggerConverter::Read(triggerData);
    case OfferTriggerType::OfflineTime:
      return std::make_unique<OfflineTimeOfferTrigger>(
          TimeModule::ReadTime(triggerData[OfferTriggerKeys::OfflineTime]));
    case OfferTriggerType::TotalTime:
      return std::make_unique<TotalTimeOfferTrigger>(
          TimeModule::ReadTime(triggerData[OfferTriggerKeys::TotalTime]));
    case OfferTriggerType::Composite:
      return composites.Read(triggerData);
    default:
      return nullptr;
  }
}

OfferTriggerFactory::OfferTriggerFactory(std::vector<std::unique_ptr<IOfferTriggerFactory>> given)
    : factories(std::move(given)) {
  std::erase(factories, nullptr);
  if (std::ranges::none_of(factories, IsDefault)) {
    factories.push_back(std::make_unique<DefaultOfferTriggerFactory>(*this));
  }
  std::ranges::stable_sort(factories, std::greater(),
                           [](const auto& factory) { return factory->Priority(); });
}

std::unique_ptr<OfferTrigger> OfferTriggerFactory::Create(const Engine::Json& triggerData) const {
  for (const auto& factory : factories) {
    if (auto trigger = factory->Create(triggerData)) return trigger;
  }
  return nullptr;
}

}  // namespace Quenvale::GameCore::Features::Offers
