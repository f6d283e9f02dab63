#pragma once

#include "clans/service/clanserver/Clan.h"
#include "core/results/Callbacks.h"
#include "frame/Task.h"

namespace Quenvale::GameServer {
class PlayerProfileCache;
}

namespace Quenvale::Clans::PlayerCacheExtensions {

Engine::Task<> LoadPlayersAsync(GameServer::PlayerProfileCache& cache, const ClanUserList& users);
void LoadPlayersAsync(GameServer::PlayerProfileCache& cache, const ClanUserList& users,
                      GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
// With onlyClanMembers, players who ask to join are left out.
Engine::Task<> LoadPlayersForClanAsync(GameServer::PlayerProfileCache& cache,
                                       std::shared_ptr<const Clan> clan, bool onlyClanMembers);
void LoadPlayersForClanAsync(GameServer::PlayerProfileCache& cache, const std::shared_ptr<const Clan>& clan,
                             bool onlyClanMembers, GameCore::Block<> onSuccess, GameCore::FailBlock onFail);

}  // namespace Quenvale::Clans::PlayerCacheExtensions
