#include "clans/service/player/PlayerProfileCache.h"

#include "clans/service/gameserver/Commands.h"
#include "clans/service/gameserver/ServerConnection.h"
#include "core/clock/TimeModule.h"
#include "core/results/Answer.h"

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

Engine::Task<> PlayerProfileCache::LoadPlayersAsync(std::vector<std::string> playerIds) {
  std::erase_if(playerIds, [this](const std::string& id) { return IsRecent(id); });
  const auto players =
      co_await GameCore::Answer(*this, connection.Ask(Commands::GetPlayersByIds{{}, std::move(playerIds)}));
  for (const ServerPlayer& player : players) {
    if (!IsLocalPlayer(player.Id)) GetPlayerProfile(player.Id)->Apply(player, TimeModule::ActualTime());
  }
}

void PlayerProfileCache::LoadPlayersAsync(const std::vector<std::string>& playerIds, Block<> onSuccess,
                                          FailBlock onFail) {
  GameCore::Report(LoadPlayersAsync(playerIds), std::move(onSuccess), std::move(onFail));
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
