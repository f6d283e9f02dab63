#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/player/LocalPlayerProfile.h"
#include "clans/service/player/PlayerProfile.h"
#include "core/results/Callbacks.h"
#include "events/Lifetime.h"
#include "frame/Task.h"

namespace Quenvale::GameServer {

class ServerConnection;

// Keeps one profile for each player. After ten minutes, the next request reloads it into the same object.
class PlayerProfileCache {
 public:
  using Profile = std::shared_ptr<const IPlayerProfile>;

  PlayerProfileCache(const GameCore::IGameAdapter& game, const ServerConnection& connection)
      : connection(connection), localPlayer(std::make_shared<LocalPlayerProfile>(game)) {}

  Profile LocalPlayer() const { return localPlayer; }
  bool IsLocalPlayer(const std::string& playerId) const { return playerId == localPlayer->Id(); }

  // Loads the profile unless that was done recently. A player whom the server doesn't know has no nickname.
  void GetPlayerAsync(const std::string& playerId, GameCore::Block<Profile> onSuccess,
                      GameCore::FailBlock onFail);
  // Loads the profiles that weren't loaded recently. After that, GetCachedPlayer gives them.
  Engine::Task<> LoadPlayersAsync(std::vector<std::string> playerIds);
  void LoadPlayersAsync(const std::vector<std::string>& playerIds, GameCore::Block<> onSuccess,
                        GameCore::FailBlock onFail);
  bool IsRecent(const std::string& playerId);
  // The profile as it was last loaded.
  Profile GetCachedPlayer(const std::string& playerId);

  // The player of this game, as other players see him.
  void GetCurrentServerPlayerAsync(GameCore::Block<Profile> onSuccess, GameCore::FailBlock onFail) const;

  Engine::Lifetime lifetime;

 private:
  // Not for the local player.
  const std::shared_ptr<PlayerProfile>& GetPlayerProfile(const std::string& playerId);

  const ServerConnection& connection;
  std::shared_ptr<const LocalPlayerProfile> localPlayer;
  std::map<std::string, std::shared_ptr<PlayerProfile>> cachedProfiles;
};

}  // namespace Quenvale::GameServer
