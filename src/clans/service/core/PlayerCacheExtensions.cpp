/*
 * Loads the profiles of a clan's users into the player cache. A list of users is turned into a
 * list of ids for the cache, and the variant for a clan first picks the users and then goes the
 * same way. Each comes as a task and as a version with blocks, which passes that task to Report.
 */
#include "clans/service/core/PlayerCacheExtensions.h"

#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/Answer.h"

namespace Quenvale::Clans::PlayerCacheExtensions {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Report;
using GameServer::PlayerProfileCache;

Engine::Task<> LoadPlayersAsync(PlayerProfileCache& cache, const ClanUserList& users) {
  std::vector<std::string> ids;
  for (const auto& user : users) ids.push_back(user->Id);
  return cache.LoadPlayersAsync(ids);
}

void LoadPlayersAsync(PlayerProfileCache& cache, const ClanUserList& users, Block<> onSuccess,
                      FailBlock onFail) {
  Report(LoadPlayersAsync(cache, users), std::move(onSuccess), std::move(onFail));
}

Engine::Task<> LoadPlayersForClanAsync(PlayerProfileCache& cache, std::shared_ptr<const Clan> clan,
                                       bool onlyClanMembers) {
  if (!clan) throw GameCore::Failure(GameCore::kUnknownError, "Clan is null");
  // A copy, so that the filter below doesn't remove users from the clan itself.
  ClanUserList users = clan->Users;
  if (onlyClanMembers) {
    // Drops users whose role is not a member's: of 5 users with 2 such roles, 3 are loaded.
    std::erase_if(users, [](const auto& user) { return !ClanRoleUtils::IsClanMember(user->Role); });
  }
  // Waiting here, instead of returning the task, keeps users alive until the load is done.
  co_await LoadPlayersAsync(cache, users);
}

void LoadPlayersForClanAsync(PlayerProfileCache& cache, const std::shared_ptr<const Clan>& clan,
                             bool onlyClanMembers, Block<> onSuccess, FailBlock onFail) {
  Report(LoadPlayersForClanAsync(cache, clan, onlyClanMembers), std::move(onSuccess), std::move(onFail));
}

}  // namespace Quenvale::Clans::PlayerCacheExtensions
