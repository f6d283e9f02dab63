// The part of ClanCore that raises and resets the clan's perks.

#include "clans/modules/perks/PerksStorage.h"
#include "clans/service/clanserver/PerkCommands.h"
#include "clans/service/core/AnalyticsExtension.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Report;

void ClanCore::LevelUpPerk(std::int64_t perkId, Block<> onSuccess, FailBlock onFail) {
  Report(OrCatchUp(RaisePerk(perkId)), std::move(onSuccess), std::move(onFail));
}

// Asks the server for the next level and stores the perks it answers with. The wanted level is the
// stored one plus 1, so a perk at level 2 sends 3. Without the perks module Level keeps its empty
// value and nothing is stored, but the upgrade is still sent and reported to analytics.
Engine::Task<> ClanCore::RaisePerk(std::int64_t perkId) {
  Check(state.IsMember());
  auto* perks = modules.Find<PerksStorage>();
  Commands::LevelUpPerk command{PlayerId(), perkId, {}};
  if (perks) command.Level = perks->State().ActivePerk(perkId).level + 1;
  // Copied before the wait, because the player's clan can change until the answer comes. The last
  // line compares against this id, so perks of a clan he has left don't get into the storage.
  const std::string clanId = state.Clan()->Id;
  LevelUpPerkAnswer answer = co_await connection.Ask(command);
  AnalyticsExtension::OnClanPerkUpgraded(state.Analytics(), clanId, perkId);
  if (perks && state.IsUserClan(clanId)) perks->UpdateActivePerks(std::move(answer.ActivePerks));
}

Engine::Task<GetPerksAndSpheresAnswer> ClanCore::GetPerksAndSpheres() {
  Check(state.IsMember());
  co_return co_await connection.Ask(Commands::GetPerksAndSpheres{PlayerId()});
}

void ClanCore::GetPerksAndSpheres(Block<GetPerksAndSpheresAnswer> onSuccess, FailBlock onFail) {
  Report(GetPerksAndSpheres(), std::move(onSuccess), std::move(onFail));
}

Engine::Task<> ClanCore::ResetPerks(const std::string& resetId) {
  return OrCatchUp(TakePerksBack(resetId));
}

void ClanCore::ResetPerks(const std::string& resetId, Block<> onSuccess, FailBlock onFail) {
  Report(ResetPerks(resetId), std::move(onSuccess), std::move(onFail));
}

// Takes the id by value, so that the coroutine keeps its own copy while it waits. ResetPerks gets
// only a reference.
Engine::Task<> ClanCore::TakePerksBack(std::string resetId) {
  Check(state.IsMember());
  co_await Do(Commands::ResetPerks{PlayerId(), resetId});
  if (auto* perks = modules.Find<PerksStorage>()) perks->UpdateActivePerks({});
}

}  // namespace Quenvale::Clans
