/*
 * Keeps the catalogue of offers and shop items together with the saved state of the running
 * offers, and connects the parts that work on them. PopulateWithJson loads the state, then
 * Initialize reads the catalogue and starts the timer. From then on, the timer's events drive
 * everything: lifetime events go to the running offers, while trigger events go through the
 * verifier and may start new ones. The lifetime manager does the starting and stopping.
 */
#include "shelf/offers/OfferStorage.h"

#include <algorithm>

#include "backend/VORNFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "persistence/save/SaveFeature.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Engine::Json;

// A state with any other number, lower or higher, goes through the clean-up in CheckVersion.
constexpr std::int32_t kVersion = 1;         // of the state
constexpr const char* kUnknownPlayer = "1";  // the buyer's id if the game doesn't give one

// Used when the services bring no ShopItemFactory. Parse leaves out an item for which this returns
// null.
std::unique_ptr<OfferShopItem> ReadShopItem(const Json& data) {
  if (!data.IsObject()) return nullptr;
  auto item = std::make_unique<OfferShopItem>();
  Engine::ReadTolerantly(data, *item);
  return item;
}

}  // namespace

// The verifier gets this object while it is still being built. That works because its constructor
// only stores the reference and asks for nothing yet.
OfferStorage::OfferStorage(const IFeatureStorage& features, const OfferServiceCollection& services)
    : chronometer(features.GetFeature<Chronometer::ChronometerFeature>()),
      save(features.GetFeature<Save::SaveFeature>()),
      services(services),
      userTypes(features.GetFeature<Backend::VORNFeature>()),
      time(chronometer),
      analytics(features.GetFeature<CoreDefaults::CoreDefaultsFeature>(), time),
      lifetimeManager(state, services.LifetimeManager, time, analytics),
      verifier(*this, services.ActivationVerifier, providers,
               features.GetFeature<Localization::LocalizationFeature>()) {}

// Call it before Initialize, which works on the loaded state. Without a save, the present state
// stays.
void OfferStorage::PopulateWithJson(const Json& node) {
  if (node.IsNothing()) return;
  // Starting from a fresh state gives default values to whatever the save lacks, instead of mixing
  // old and new ones.
  OfferStorageState saved;
  Engine::ReadTolerantly(node, saved);
  state = std::move(saved);
}

// The order matters. CheckVersion needs the catalogue to see which offers are timed, and the
// analytics adapter has to be set before offers stop or start. The version check comes before the
// timer, whose start may already process the player's absence.
void OfferStorage::Initialize(const IGameAdapter* gameAdapter, IAnalyticsAdapter* analyticsAdapter,
                              const std::string& rawConfig) {
  Parse(Json::Parse(rawConfig), gameAdapter ? gameAdapter->PlayerId() : "");
  analytics.SetAdapter(analyticsAdapter);
  CheckVersion();
  StartTimer();
  RefreshActivations();
}

// Replaces the whole catalogue, which deletes the old objects: pointers from the Find functions
// must not be kept across this call. Entries for which a factory returns null are left out.
void OfferStorage::Parse(const Json& config, const std::string& playerId) {
  std::vector<std::unique_ptr<Offer>> newOffers;
  for (const Json& data : config["offers"].Items()) {
    if (auto offer = services.OfferFactory.Create(data)) newOffers.push_back(std::move(offer));
  }
  std::vector<std::unique_ptr<OfferShopItem>> newShopItems;
  for (const Json& data : config["iaps"].Items()) {
    auto item = services.ShopItemFactory ? services.ShopItemFactory->Create(data) : ReadShopItem(data);
    if (!item) continue;
    // An item that already names a player keeps its whole payload; otherwise both the buyer and
    // the currency are filled in.
    if (item->Payload.PlayerId.empty()) {
      item->Payload = {playerId.empty() ? kUnknownPlayer : playerId, OfferShopItemPayload::kDollars};
    }
    newShopItems.push_back(std::move(item));
  }
  offers = std::move(newOffers);
  shopItems = std::move(newShopItems);
}

// Stops timed offers if the saved state has another `Version`, since it may lack their durations.
void OfferStorage::CheckVersion() {
  if (state.Version == kVersion) return;
  // Loops over a copy, since stopping an offer may change the list. Offers without a duration keep
  // running, as do those missing from the catalogue.
  for (const auto& activation : OfferActivations(state.Activations())) {
    const Offer* offer = FindOfferById(activation->Id);
    if (offer && offer->DurationOn) lifetimeManager.StopOffer(offer, activation);
  }
  // Set last, so the clean-up runs once for a state and not at each start.
  state.Version = kVersion;
}

void OfferStorage::StartTimer() {
  timer.RaisedLifetimeEvent.Add(*this, &OfferStorage::ProcessLifetimeEvent);
  timer.RaisedTriggerEvent.Add(*this, &OfferStorage::ProcessTriggerEvent);
  // Must come after both handlers are added, or the events for the absence would reach nobody.
  timer.StartTimer(*save.SaveManager(), chronometer);
}

// Event handlers may end offers, so this loops over a copy, and skips offers that have ended by then.
void OfferStorage::RefreshActivations() {
  for (const auto& activation : OfferActivations(state.Activations())) {
    // Compares the objects, not just the ids: if another activation with the same id has taken its
    // place, the old one is skipped too.
    if (FindActivationById(activation->Id) != activation) continue;
    // The offer passed here is null if the catalogue no longer has it.
    lifetimeManager.CheckActivation(FindOfferById(activation->Id), activation);
  }
}

// An event for a single offer reaches only the activation with its id, any other event reaches all
// that run. As in RefreshActivations, one activation's handling may end others, hence the copy and
// the second check.
void OfferStorage::ProcessLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent) {
  const auto* single = dynamic_cast<const SingleOfferLifetimeEvent*>(&lifetimeEvent);
  for (const auto& activation : OfferActivations(state.Activations())) {
    if (single && single->OfferId != activation->Id) continue;
    if (FindActivationById(activation->Id) != activation) continue;
    lifetimeManager.ProcessEvent(lifetimeEvent, FindOfferById(activation->Id), activation);
  }
}

// One matching trigger is enough for an offer to be tried. The triggers of a fallback don't
// matter: it starts in place of the offer whose trigger fired.
void OfferStorage::ProcessTriggerEvent(const OfferTriggerEvent& triggerEvent) {
  for (const auto& offer : offers) {
    const bool fires = std::ranges::any_of(
        offer->Triggers(), [&](const auto& trigger) { return trigger->TriggersOnEvent(triggerEvent); });
    if (!fires) continue;
    if (const auto found = verifier.CanActivateOfferOrFallback(*offer)) {
      // Uses the offer that the verifier found, which may be a fallback and not the `offer` of
      // this loop.
      lifetimeManager.ActivateOffer(found->Offer, found->UserType);
    }
  }
}

// If two offers share an id, the first one in the config wins.
const Offer* OfferStorage::FindOfferById(const std::string& id) const {
  const auto found = std::ranges::find_if(offers, [&](const auto& offer) { return offer->Id == id; });
  return found != offers.end() ? found->get() : nullptr;
}

const OfferShopItem* OfferStorage::FindShopItemByName(const std::string& itemName) const {
  const auto found =
      std::ranges::find_if(shopItems, [&](const auto& item) { return item->Name == itemName; });
  return found != shopItems.end() ? found->get() : nullptr;
}

const OfferItem* OfferStorage::FindOfferItemByActivation(const OfferActivation& activation) const {
  const Offer* offer = FindOfferById(activation.Id);
  // Takes the type stored in the activation, so a running offer keeps its content even if the
  // player's type changes meanwhile.
  return offer ? offer->GetItemByUserType(activation.UserType) : nullptr;
}

// Goes from the activation to the offer's item and from there, by name, to the product. Null at
// either step gives null.
const OfferShopItem* OfferStorage::FindShopItemByActivation(const OfferActivation& activation) const {
  const OfferItem* item = FindOfferItemByActivation(activation);
  return item ? FindShopItemByName(item->ShopItemName) : nullptr;
}

}  // namespace Quenvale::GameCore::Features::Offers
