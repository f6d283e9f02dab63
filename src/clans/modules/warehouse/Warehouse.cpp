#include "clans/modules/warehouse/Warehouse.h"

#include <algorithm>
#include <set>

#include "backend/ParameterReader.h"
#include "clans/service/core/AnalyticsExtension.h"
#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "persistence/save/SaveFeature.h"
#include "persistence/save/SaveNow.h"
#include "persistence/save/SavePause.h"
#include "text/Format.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Failure;
using GameCore::GameResource;
using GameCore::OutcomeOf;
using GameCore::DelegateUtils::SafeInvoke;
using GameCore::Features::Chronometer::TimeModule;
using GameCore::Features::Save::SavePause;

namespace {

struct WarehousePart {
  WarehouseConfig warehouse;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, warehouse); }
};
const GameCore::ParameterReader warehouseReader("clans_defaults.json",
                                                GameCore::ParameterReader::Into<WarehousePart>);

const ClanModuleBuilder warehouseBuilder(ClanModuleKind::Warehouse,
                                         [](ClanCore& core) { return std::make_unique<Warehouse>(core); });

GameCore::Features::Save::ISaveProvider& Saves() {
  return *GameCore::QVGC::Features()->GetFeature<GameCore::Features::Save::SaveFeature>().SaveManager();
}

bool EndsGiving(std::int64_t code) {
  using enum GiveResourceRequestError;
  const auto error = static_cast<GiveResourceRequestError>(code);
  return error == NonExistentRequest || error == ExpiredRequest || error == DonationLimit;
}

}  // namespace

void OwedGift::Describe(Engine::Fields& field) {
  field("resource_type", resourceType);
  field("resource_id", resourceId);
  field("value", amount, Engine::AtLeast(0));
}

void OutcomingDonation::Describe(Engine::Fields& field) {
  field("req_id", requestId);
  field("count", Count, Engine::AtLeast(0));
  field("request_time", RequestTime, Engine::Between{0, 1e12});
  if (field.IsReading() || Owed) field("owed", Owed);
}

bool WarehouseState::IsNeedValidation() const {
  return invalidateTime < TimeModule::ActualTime();
}

void WarehouseState::Describe(Engine::Fields& field) {
  std::vector<OutcomingDonation> given;
  for (const auto& [id, donation] : outcomingDonations) given.push_back(donation);
  field("rqst_blck_tm", requestBlockingTime, Engine::Between{0, 1e12});
  field("rqsts_cnt", requestsCount, Engine::AtLeast(0));
  field("out_dnts", given);
  field("in_dnts", incomingDonations);
  received.Describe(field, "rcvd_dnts");
  if (!field.IsReading()) return;
  std::erase(incomingDonations, nullptr);
  outcomingDonations.clear();
  for (const auto& donation : given) outcomingDonations[donation.requestId] = donation;
}

Warehouse::Warehouse(ClanCore& core) : core(core), state(core.Params().Of<WarehouseConfig>("warehouse")) {}

WarehouseAdditionalBadges* Warehouse::WarehouseBadges() const {
  const auto* badges = core.State().ClanModules().Find<PlayerBadgesStorage>();
  return badges ? badges->WarehouseBadges() : nullptr;
}

void Warehouse::OnGameConnected() {
  game = core.State().Game();
  resourceCache = game->CreateResourceList();
}

void Warehouse::FromJson(const Engine::Json& node) {
  Engine::ReadTolerantly(node, state);
  ValidateIncomingDonations();
  CheckOutcomeDonationsForRemoving();
}

// What the player may ask for.

std::vector<GameResource> Warehouse::GenerateAvailableResourcesList() const {
  std::vector<GameResource> available;
  std::ranges::copy_if(resourceCache, std::back_inserter(available),
                       [this](const GameResource& resource) { return game->IsAvailableResource(resource); });
  return available;
}

const GameResource* Warehouse::GetResourceWithTypeById(std::int32_t resourceType,
                                                       std::int64_t resourceId) const {
  const auto found = std::ranges::find_if(resourceCache, [&](const GameResource& resource) {
    return resource.type == resourceType && resource.id == resourceId;
  });
  return found == resourceCache.end() ? nullptr : &*found;
}

bool Warehouse::IsAvailableResource(std::int32_t resourceType, std::int64_t resourceId) const {
  return game->IsAvailableResource(resourceType, resourceId);
}

double Warehouse::GetRequestingAmountOfResources(const GameResource& resource) const {
  return game->GetRequestingAmountOfResources(resource);
}

double Warehouse::GetCurrentAmountOfResources(const GameResource& resource) const {
  return game->GetCurrentAmountOfResources(resource);
}

bool Warehouse::IsRequestAvailableByTime() const {
  return IsRequestAvailableByTime(TimeModule::ActualTime());
}

// If more than a whole interval remains, the clock was set back. Then the player needn't wait.
bool Warehouse::IsRequestAvailableByTime(std::int64_t actualTime) const {
  const std::int64_t remaining = state.RequestBlockingTime() - actualTime;
  return remaining <= 0 || remaining > state.Config.blockRequestInterval;
}

void Warehouse::RequestResource(const GameResource& resource, double amount, Block<> onSuccess,
                                FailBlock onFail) {
  const std::int64_t now = TimeModule::ActualTime();
  if (amount < 0 || !IsRequestAvailableByTime(now)) return SafeInvoke(onFail);
  const auto finish = [this, now, onSuccess = std::move(onSuccess)] {
    state.requestBlockingTime = now + state.Config.blockRequestInterval;
    ++state.requestsCount;
    AnalyticsExtension::AddClanResourceRequestsCountToUserProfile(core.State().Analytics(),
                                                                  state.requestsCount);
    if (auto* badges = WarehouseBadges()) badges->UpdateRequestBadgeProgress(1);
    OnResourceRequested.Raise();
    SafeInvoke(onSuccess);
  };
  core.RequestResource(resource.type, resource.id, amount, finish, std::move(onFail));
}

// What the player gives to others.

bool Warehouse::CanDonate(const std::string& requestId) const {
  const auto found = state.outcomingDonations.find(requestId);
  return found == state.outcomingDonations.end() ||
         found->second.Count < state.Config.resourceDonationMaxCount;
}

OutcomingDonation& Warehouse::GetOutcomingDonation(const std::string& requestId) {
  OutcomingDonation& donation = state.outcomingDonations[requestId];
  donation.requestId = requestId;
  return donation;
}

void Warehouse::SendResource(const std::shared_ptr<ClanChatFeedItem>& feedItem,
                             Block<ResourceTransition> onSuccess, FailBlock onFail,
                             Block<double> onCurrencyAdded) {
  using enum GiveResourceRequestError;
  if (!feedItem || !CanDonate(feedItem->info.requestId)) {
    return SafeInvoke(onFail, static_cast<std::int64_t>(Other));
  }
  const ClanChatFeedInfo& info = feedItem->info;
  if (!game->CanSpendResource(info.resourceType, info.resourceId, CalculateGiveDonationAmount(info))) {
    return SafeInvoke(onFail, static_cast<std::int64_t>(NotEnoughResource));
  }
  GameCore::Report(Give(info, std::move(onCurrencyAdded)), std::move(onSuccess), std::move(onFail));
}

// The debt is saved before the server is asked. So the player pays once, even if the answer is lost or the
// game ends before it.
Engine::Task<ResourceTransition> Warehouse::Give(ClanChatFeedInfo info, Block<double> onCurrencyAdded) {
  const double amount = CalculateGiveDonationAmount(info);
  OutcomingDonation& donation = GetOutcomingDonation(info.requestId);
  donation.Owed = {info.resourceType, info.resourceId, amount};
  donation.RequestTime = TimeModule::ActualTime();
  const std::int32_t part = donation.Count + 1;
  co_await GameCore::Features::Save::SaveNow();
  try {
    const ResourceTransition transition =
        co_await core.SendResource(info.requestId, info.resourceType, info.resourceId, amount, part);
    PayForGift(GetOutcomingDonation(info.requestId), std::max(part, transition.transitionPart),
               onCurrencyAdded);
    co_return transition;
  } catch (const Failure& failure) {
    if (EndsGiving(failure.Code())) {
      OutcomingDonation& ended = GetOutcomingDonation(info.requestId);
      ended.Set(state.Config.resourceDonationMaxCount, TimeModule::ActualTime());
      ended.Owed = {};
    }
    state.invalidateTime = 0;  // the server may have taken the gift, so it is asked soon
    throw;
  }
}

// If the player has spent the resource by now, he pays once he has enough again.
void Warehouse::PayForGift(OutcomingDonation& donation, std::int32_t giftsAtServer,
                           const Block<double>& onCurrencyAdded) {
  if (!donation.Owed || giftsAtServer <= donation.Count) return;
  const auto [type, id, amount] = *donation.Owed;
  if (!game->CanSpendResource(type, id, amount)) return;
  {
    const SavePause pause(Saves());
    donation.Owed = {};
    donation.Set(giftsAtServer, TimeModule::ActualTime());
    game->SpendResource(type, id, amount);
    const double reward = game->CoinsPerSecond() * state.Config.resourceRequestRewardCPSMultiplier;
    if (game->AddSoftCurrency(reward)) SafeInvoke(onCurrencyAdded, reward);
    if (auto* badges = WarehouseBadges()) badges->UpdateRequestAnswerBadgeProgress(1);
  }
  Saves().Save(GameCore::Features::Save::SavePriority::Default);
}

void Warehouse::CheckOutcomeDonationsForRemoving() {
  std::erase_if(state.outcomingDonations, [&](const auto& entry) {
    return entry.second.RequestTime + state.Config.donateInfoLifeTime < TimeModule::ActualTime();
  });
}

// Receiving gifts.

void Warehouse::TryToValidateWithServer(Block<> onSuccess, FailBlock onFail) {
  if (!state.IsNeedValidation()) return SafeInvoke(onFail);
  ValidateWithServer(std::move(onSuccess), std::move(onFail));
}

void Warehouse::ValidateWithServer(Block<> onSuccess, FailBlock onFail) {
  GameCore::Report(validation.Get([this] { return Validate(); }), std::move(onSuccess), std::move(onFail));
}

Engine::Task<> Warehouse::Validate() {
  const auto next = [this] { return TimeModule::ActualTime() + state.Config.invalidateInterval; };
  state.invalidateTime = next();
  const auto end = co_await OutcomeOf(FetchGifts());
  state.invalidateTime = end.failure ? 0 : next();
  validation.Give(end);
  OnValidate.Raise();
}

// Fetches the gifts in batches, all at once. If one batch fails, the others still arrive.
Engine::Task<> Warehouse::FetchGifts() {
  const auto checked = co_await OutcomeOf(core.CheckIncomingDonations());
  if (checked.failure) {
    GameCore::Logger::Log(
        "Warehouse", Engine::Format("Validate: {0}; {1}", checked.failure->Code(), checked.failure->what()));
    throw Failure(GameCore::kUnknownError, "");
  }
  const Donations donations = FindNew(*checked.result);
  std::vector<Engine::Task<bool>> batches;
  for (auto first = donations.begin(); first != donations.end();) {
    const auto left = static_cast<std::size_t>(donations.end() - first);
    const auto end = first + static_cast<std::ptrdiff_t>(std::min(left, MaxIncomeDonationGrab));
    batches.push_back(Grab(Donations(first, end)));
    first = end;
  }
  bool areAllGrabbed = true;
  for (auto& batch : batches) areAllGrabbed &= co_await batch;
  if (!areAllGrabbed) throw Failure(GameCore::kUnknownError, "");
}

// Returns the gifts that are new here: the server repeats gifts, since its answer may have been lost. Also
// pays for the player's own gifts that the server has accepted.
Warehouse::Donations Warehouse::FindNew(const CheckedResources& checked) {
  for (auto& [id, donation] : state.outcomingDonations) {
    const auto given = checked.Given.find(id);
    if (given != checked.Given.end()) PayForGift(donation, given->second, {});
  }
  Donations unknown;
  std::set<std::string> told;
  for (const ClanResourceRequest& request : checked.Requests) {
    for (const IncomingDonation& donation : request.donations) {
      told.insert(donation.id);
      if (!state.received.Has(donation.id)) unknown.push_back(donation);
    }
  }
  state.received.KeepOnly(told);
  return unknown;
}

Engine::Task<bool> Warehouse::Grab(Donations donations) {
  std::vector<std::string> ids;
  for (const IncomingDonation& donation : donations) ids.push_back(donation.id);
  const bool isGrabbed = co_await core.GrabIncomingDonations(ids);
  if (isGrabbed) IncomeDonationsGrabbed(donations);
  co_return isGrabbed;
}

void Warehouse::IncomeDonationsGrabbed(const Donations& donations) {
  ValidateIncomingDonations();
  {
    const SavePause together(Saves());
    for (const IncomingDonation& donation : donations) {
      const auto hold = [&] {
        state.incomingDonations.push_back(std::make_shared<IncomingDonation>(donation));
        state.incomingDonations.back()->grabTime = TimeModule::ActualTime();
      };
      state.received.Give(donation.id, Saves(), hold, [] {});
    }
  }
  Saves().Save(GameCore::Features::Save::SavePriority::Default);
}

void Warehouse::ValidateIncomingDonations() {
  std::erase_if(state.incomingDonations, [&](const SharedDonation& donation) {
    return TimeModule::ActualTime() - donation->grabTime > state.Config.incomeDonationForgetTime;
  });
}

bool Warehouse::HasIncomingDonation(const SharedDonation& donation) const {
  return std::ranges::count(state.incomingDonations, donation) > 0;
}

bool Warehouse::SendIncomingDonationToGame(const SharedDonation& donation) {
  if (!donation || !HasIncomingDonation(donation)) return false;
  {
    const SavePause pause(Saves());
    if (!game->AddResource(donation->resourceType, donation->resourceId, donation->value)) return false;
    std::erase(state.incomingDonations, donation);
  }
  if (!state.HasIncomingDonations()) OnIncomingDonationsEmpty.Raise();
  return true;
}

void Warehouse::SendAllIncomingDonationsToGame() {
  for (const SharedDonation& donation : std::vector(state.incomingDonations)) {
    SendIncomingDonationToGame(donation);
  }
}

Warehouse* FindWarehouse() {
  return TheClans().State().ClanModules().Find<Warehouse>();
}

}  // namespace Quenvale::Clans
