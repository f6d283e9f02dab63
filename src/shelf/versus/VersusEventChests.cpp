/*
 * Keeps open claims in a list keyed by the second an event ended, and pays chests through `given`
 * under that second as text. A claim leaves the list together with the payout.
 */
#include "shelf/versus/VersusEventChests.h"

#include <algorithm>

#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "persistence/save/SaveFeature.h"

namespace Quenvale::Clans {

void VersusEventChests::AddClaim(const Claim& claim) {
  // The first claim stays: after {500, 2}, adding {500, 3} leaves place 2.
  if (!FindClaim(claim.end)) claims.push_back(claim);
}

std::optional<VersusEventChests::Claim> VersusEventChests::FindClaim(std::int64_t end) const {
  const auto found = std::ranges::find(claims, end, &Claim::end);
  // A copy, so it stays valid after DropClaim.
  return found == claims.end() ? std::nullopt : std::optional(*found);
}

bool VersusEventChests::HasOtherClaimsThan(std::int64_t end) const {
  return std::ranges::any_of(claims, [end](const Claim& claim) { return claim.end != end; });
}

void VersusEventChests::DropClaim(std::int64_t end) {
  std::erase_if(claims, [end](const Claim& claim) { return claim.end == end; });
}

bool VersusEventChests::Give(std::int64_t end, const GameCore::Block<>& giveRewards,
                             GameCore::Block<> onSaved) {
  const auto& saves = GameCore::QVGC::Features()->GetFeature<GameCore::Features::Save::SaveFeature>();
  // Captures by reference, so it may run only during this call; `tell` owns its callback and can
  // outlive it.
  const auto give = [&] {
    giveRewards();
    DropClaim(end);
  };
  const auto tell = [onSaved = std::move(onSaved)] { GameCore::DelegateUtils::SafeInvoke(onSaved); };
  return given.Give(std::to_string(end), *saves.SaveManager(), give, tell);
}

void VersusEventChests::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, claims);
  given.Describe(field, "given");
}

}  // namespace Quenvale::Clans
