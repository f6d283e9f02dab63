#include "shelf/offers/catalogue/OfferBuilder.h"

#include "core/clock/TimeModule.h"
#include "data/Fields.h"
#include "libs/json/JsonTokenExtensions.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Chronometer::TimeModule;
using Engine::Json;

// Reads a name in any letter case, or a number.
template <Engine::Named Enum>
Enum ReadEnum(const Json& given) {
  if (const auto number = Engine::ParseInt(given.ToString())) return static_cast<Enum>(*number);
  return JsonTokenExtensions::EnumValueOrDefault<Enum>(given);
}

void FillBaseFields(Offer& offer, const Json& data) {
  offer.Id = data["id"].ToString();
  offer.OfferType = ReadEnum<OfferType>(data["type"]);
  offer.Name = data["name"].ToString();
  offer.Description = data["description"].ToString();
  offer.DurationOn = data["duration_on"].ToBool(true);
  offer.DefaultDuration = TimeModule::ReadTime(data["duration"]);
  const Json& pause = data["time_between_offers"];
  if (!pause.IsNothing()) offer.AwaitSecondsFromPrevious = TimeModule::ReadTime(pause);
  offer.EndOnClose = data["end_on_close"].ToBool();
  offer.OneTimeActivation = data["one_time_activation"].ToBool();
  offer.OneTimePurchase = data["one_time_purchase"].ToBool();
}

void FillFallbacks(Offer& offer, const Json& data) {
  for (const Json& item : data["fallback_offers"].Items()) {
    if (!item.IsObject()) continue;
    FallbackOffer fallback;
    Engine::ReadTolerantly(item, fallback);
    offer.AddFallback(std::move(fallback));
  }
}

void FillPlatforms(Offer& offer, const Json& data) {
  auto platforms = OfferPlatformTypes::None;
  for (const Json& item : data["platforms"].Items()) {
    platforms = platforms | ReadEnum<OfferPlatformTypes>(item);
  }
  if (platforms != OfferPlatformTypes::None) offer.PlatformTypes = platforms;
}

void FillTriggers(Offer& offer, const Json& data, const IOfferTriggerFactory* factory) {
  if (!factory) return;
  for (const Json& item : data["triggers"].Items()) offer.AddTrigger(factory->Create(item));
}

void FillRegions(Offer& offer, const Json& data) {
  for (const Json& item : data["regions"].Items()) {
    if (const std::string region = item.ToString(); !region.empty()) offer.AddRegion(region);
  }
}

std::optional<OfferItem> ReadItem(const Json& data, IOfferRewardFactory& rewards) {
  const Json& rewardData = data["reward"];
  if (rewardData.IsNothing()) return std::nullopt;
  auto reward = rewards.Create(rewardData);
  if (!reward) return std::nullopt;
  OfferItem item;
  Engine::ReadTolerantly(data, item);
  item.Reward = std::move(reward);
  return item;
}

void FillItems(Offer& offer, const Json& data, const OfferPartFactories& factories) {
  if (!factories.CanCreateItems()) return;
  for (const Json& itemData : data["items"].Items()) {
    auto item = factories.items ? factories.items->Create(itemData) : ReadItem(itemData, *factories.rewards);
    if (item) offer.AddItem(std::move(*item));
  }
}

}  // namespace

void FillOffer(Offer& offer, const Json& offerData, const OfferPartFactories& factories) {
  FillBaseFields(offer, offerData);
  FillFallbacks(offer, offerData);
  FillPlatforms(offer, offerData);
  FillTriggers(offer, offerData, factories.triggers);
  FillRegions(offer, offerData);
  FillItems(offer, offerData, factories);
}

}  // namespace Quenvale::GameCore::Features::Offers
