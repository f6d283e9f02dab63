#include "clans/service/core/PlayerCacheExtensions.h"

#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::Clans::PlayerCacheExtensions {

using GameCore::Block;
using GameCore::FailBlock;

void LoadPlayersAsync(GameServer::PlayerProfileCache& cache, const ClanUserList& users, Block<> onSuccess,
                      FailBlock onFail) {
  std::vector<std::string> ids;
  for (const auto& user : users) ids.push_back(user->Id);
  cache.LoadPlayersAsync(ids, std::move(onSuccess), std::move(onFail));
}

void LoadPlayersForClanAsync(GameServer::PlayerProfileCache& cache, const Clan* clan, bool onlyClanMembers,
                             Block<> onSuccess, FailBlock onFail) {
  if (!clan) return GameCore::DelegateUtils::SafeInvoke(onFail, GameCore::kUnknownError, "Clan is null");
  ClanUserList users = clan->Users;
  if (onlyClanMembers) {
    std::erase_if(users, [](const auto& user) { return !ClanRoleUtils::IsClanMember(user->Role); });
  }
  LoadPlayersAsync(cache, users, std::move(onSuccess), std::move(onFail));
}

}  // namespace Quenvale::Clans::PlayerCacheExtensions
