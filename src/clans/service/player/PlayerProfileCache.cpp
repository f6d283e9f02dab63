#include "clans/service/player/PlayerProfileCache.h"

#include "clans/service/gameserver/ServerConnection.h"
#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"

namespace Quenvale::GameServer {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::DelegateUtils::SafeInvoke;
using GameCore::Features::Chronometer::TimeModule;

void PlayerProfileCache::GetPlayerAsync(const std::string& playerId, Block<Profile> onSuccess,
                                        FailBlock onFail) {
  if (playerId.empty()) return SafeInvoke(onFail, GameCore::kUnknownError, "Incorrect PlayerId");
  const auto give = [this, playerId, onSuccess = std::move(onSuccess)] {
    SafeInvoke(onSuccess, GetCachedPlayer(playerId));
  };
  LoadPlayersAsync({playerId}, give, std::move(onFail));
}

void PlayerProfileCache::LoadPlayersAsync(const std::vector<std::string>& playerIds, Block<> onSuccess,
                                          FailBlock onFail) {
  std::vector<std::string> old;
  for (const std::string& id : playerIds) {
    if (!IsRecent(id)) old.push_back(id);
  }
  const auto apply = [this, onSuccess](const std::vector<ServerPlayer>& players) {
    for (const ServerPlayer& player : players) {
      if (!IsLocalPlayer(player.Id)) GetPlayerProfile(player.Id)->Apply(player, TimeModule::ActualTime());
    }
    SafeInvoke(onSuccess);
  };
  connection.GetPlayersByIds(old, Engine::Bound(*this, apply), std::move(onFail));
}

bool PlayerProfileCache::IsRecent(const std::string& playerId) {
  return IsLocalPlayer(playerId) || GetPlayerProfile(playerId)->IsValid(TimeModule::ActualTime());
}

PlayerProfileCache::Profile PlayerProfileCache::GetCachedPlayer(const std::string& playerId) {
  if (IsLocalPlayer(playerId)) return localPlayer;
  return GetPlayerProfile(playerId);
}

const std::shared_ptr<PlayerProfile>& PlayerProfileCache::GetPlayerProfile(const std::string& playerId) {
  auto& profile = cachedProfiles[playerId];
  if (!profile) profile = std::make_shared<PlayerProfile>(playerId);
  return profile;
}

void PlayerProfileCache::GetCurrentServerPlayerAsync(Block<Profile> onSuccess, FailBlock onFail) const {
  const auto profile = std::make_shared<PlayerProfile>(localPlayer->Id());
  const auto apply = [profile, onSuccess = std::move(onSuccess)](const std::optional<ServerPlayer>& player) {
    if (player) profile->Apply(*player, TimeModule::ActualTime());
    SafeInvoke(onSuccess, profile);
  };
  connection.GetPlayerById(localPlayer->Id(), apply, std::move(onFail));
}

}  // namespace Quenvale::GameServer
