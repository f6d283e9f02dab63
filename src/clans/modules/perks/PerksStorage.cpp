/*
 * Keeps the perks of the player's clan in step with the server, raises them for points and resets
 * them for hard currency. When a validation is due, it loads points and spheres into
 * PerksStorageState, and events pass the results on. Raising a perk or resetting them all ends in
 * another validation, not in a local change of the levels. A reset is noted in owedForReset before
 * it is sent, so that a later load can settle it if the answer gets lost.
 */
#include "clans/modules/perks/PerksStorage.h"

#include <algorithm>

#include "application/Guid.h"
#include "backend/ParameterReader.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/modules/perks/PerksConfig.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/PaymentFailure.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::OutcomeOf;
using GameCore::Report;
using GameCore::Features::Notifications::NotificationsFeatureExtensions;

namespace {

struct PerksPart {
  PerksStorageConfig perks;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, perks); }
};
const GameCore::ParameterReader perksReader("clans_defaults.json",
                                            GameCore::ParameterReader::Into<PerksPart>);

const Engine::SettingsType<PerksConfig> perksConfigType;

const ClanModuleBuilder perksBuilder(ClanModuleKind::Perks,
                                     [](ClanCore& core) { return std::make_unique<PerksStorage>(core); });

}  // namespace

// Points and spheres are forgotten when the player leaves his clan.
PerksStorage::PerksStorage(ClanCore& core)
    : core(core), state(core.Params().Of<PerksStorageConfig>("perks")) {
  core.State().OnClanChanged.Add(*this, [this](const std::shared_ptr<Clan>& clan) {
    state.EnterClan(this->core.State().IsMember() ? clan->Id : "");
  });
}

PerksAdditionalBadges* PerksStorage::PerksBadges() const {
  const auto* badges = FindPlayerBadges();
  return badges ? badges->PerksBadges() : nullptr;
}

Engine::Task<bool> PerksStorage::ValidateScoreAsync() {
  if (!state.IsScoreValidated()) state.SetScoreValidated(true);
  co_return true;
}

void PerksStorage::ValidateScore(Block<bool> onComplete) {
  Report(ValidateScoreAsync(), std::move(onComplete), {});
}

void PerksStorage::OnMainInfo(const PlayerMainInfo& info) {
  state.UpdateActivePerks(info.activePerks);
  TryToValidateWithServer(false);
}

void PerksStorage::TryToValidateWithServer(bool force) {
  if (!activeValidation && (force || state.IsNeedValidate())) ValidateWithServer();
}

void PerksStorage::ValidateWithServer() {
  // The next time is set before the answer is known, so a failed validation also waits for the
  // whole interval unless the next one is forced.
  state.WaitForNextValidation();
  activeValidation = true;
  LoadPerksAndSpheres();
  const auto succeed = [this] {
    activeValidation = false;
    OnValidate.Raise();
  };
  // Both outcomes clear the flag; otherwise TryToValidateWithServer would never start another
  // validation. The load above isn't covered by the flag.
  core.Validate(Engine::Bound(*this, succeed),
                Engine::Bound(*this, [this](auto&&...) { activeValidation = false; }));
}

void PerksStorage::LoadPerksAndSpheres() {
  Report(LoadNumbers(), {}, {});
}

// Ignores the answer if the player has left the clan by then.
Engine::Task<> PerksStorage::LoadNumbers() {
  // A copy, since EnterClan may change the id during the wait and a reference would then always
  // match itself.
  const std::string clanId = state.ClanId();
  const GetPerksAndSpheresAnswer answer = co_await core.GetPerksAndSpheres();
  if (clanId == state.ClanId()) OnGetPerksAndSpheresLoaded(answer);
}

void PerksStorage::OnGetPerksAndSpheresLoaded(const GetPerksAndSpheresAnswer& answer) {
  state.UpdatePerksAndSpheres(answer);
  // If the last reset that the server reports is the owed one, it has happened, even if its own
  // answer never arrived.
  state.owedForReset.Settle(answer.resetId == state.owedForReset.Id(), *core.State().Game());
  OnPerksAndSpheresLoaded.Raise(state.Perks(), state.Spheres());
}

void PerksStorage::LevelUpPerk(std::int64_t perkId) {
  const bool isKnown = state.PerkCache().FindById(perkId) != nullptr;
  // With a maximum of 5, a perk at level 4 passes and one at level 5 is turned down (5 < 6),
  // without any event. Points and rank are left to CanSpendPerk and the server.
  if (!isKnown || state.MaxPerkLevel() < state.ActivePerk(perkId).level + 1) return;
  const auto succeed = [this] {
    OnLevelUpPerk.Raise(true);
    ValidateWithServer();
  };
  const auto fail = [this](auto&&...) {
    OnLevelUpPerk.Raise(false);
    LoadPerksAndSpheres();  // somebody else may have spent the points
  };
  core.LevelUpPerk(perkId, Engine::Bound(*this, succeed), Engine::Bound(*this, fail));
  OnTryLevelUpPerk.Raise();
}

bool PerksStorage::CanSpendPerk(const PerkData& perkData, const GamePerk& gamePerk, const Clan* clan) const {
  const std::int32_t target = gamePerk.level + 1;
  // The price is for the next level alone, and exactly that many points are enough: at a price of
  // 40, 40 points pass and 39 don't.
  return core.State().IsUserClan(clan) && core.State().IsModerator() && target <= state.MaxPerkLevel() &&
         perkData.LevelDataProvider->GetLevelUpPrice(target) <= static_cast<double>(state.Perks());
}

bool PerksStorage::CanSpendAnyPerk(const Clan* clan) const {
  return std::ranges::any_of(state.PerkCache().perks, [&](const PerkData& perk) {
    return CanSpendPerk(perk, state.ActivePerk(perk.Id), clan);
  });
}

bool PerksStorage::IsUserInClan(const Clan* clan) const {
  return core.State().IsUserClan(clan) && core.State().IsMember();
}

std::int64_t PerksStorage::GetResetPointsCount() const {
  std::int64_t points = 0;
  for (const auto& [id, level] : state.ActivePerks()) {
    const PerkData* perk = state.PerkCache().FindById(id);
    // Perks that the game doesn't know add nothing. Two known ones with totals of 30 and 60 give
    // 90.
    if (perk) points += perk->LevelDataProvider->GetTotalPointsToLevel(level);
  }
  return points;
}

void PerksStorage::ResetPerks() {
  Report(Reset(), {}, [](std::int64_t code, auto&) {
    if (!IsUnpaid(code)) NotificationsFeatureExtensions::ShowWarning(ResetErrorKey);
  });
}

// The server does a reset with the same id only once. So the player pays once, even if an answer is lost.
Engine::Task<> PerksStorage::Reset() {
  auto& owed = state.owedForReset;
  // Takes the price of the last reset if the server has done it after all.
  if (owed.IsOwed()) co_await LoadNumbers();
  const double price = PerksResetPrice();
  co_await core.PrepareHardCurrencySpending(price, false);
  // An open reset is tried again under its old id, because a new id would count as another reset.
  const std::string id = owed.IsOpen() ? owed.Id() : Engine::NewGuid();
  // Has to finish before the request goes out: the noted id is what lets LoadNumbers recognise the
  // reset later.
  co_await owed.Owe(price, id);

  const auto end = co_await OutcomeOf(core.ResetPerks(id));
  if (end.failure) {
    co_await LoadNumbers();  // the reset may have worked nevertheless
  } else {
    owed.Settle(true, *core.State().Game());
  }
  // Still open means that the request failed and the load didn't confirm the reset either, so
  // `failure` is set here. If the load did confirm it, the failure is dropped and the reset counts
  // as done.
  if (owed.IsOpen()) throw *end.failure;
  ValidateWithServer();  // even if a validation is running: it may be older than the reset
  OnReset.Raise();
}

void PerksStorage::SpheresGain(std::int64_t deltaSpheres) {
  auto* badges = PerksBadges();
  // Spheres gained outside a clan don't count.
  if (badges && core.State().IsUserInClan()) badges->UpdatePerksXpGainProgress(deltaSpheres);
}

PerksStorage* FindPerks() {
  return TheClans().State().ClanModules().Find<PerksStorage>();
}

}  // namespace Quenvale::Clans
