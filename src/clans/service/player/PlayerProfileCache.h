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

// One profile for each player whom anybody has asked for. A profile that is ten minutes old is loaded anew,
// into the same object.
class PlayerProfileCache {
 public:
  using Profile = std::shared_ptr<const IPlayerProfile>;

  PlayerProfileCache(const GameCore::IGameAdapter& game, const ServerConnection& connection)
      : connection(connection), localPlayer(std::make_shared<LocalPlayerProfile>(game)) {}

  Profile LocalPlayer() const { return localPlayer; }
  bool IsLocalPlayer(const std::string& playerId) const { return playerId == localPlayer->Id(); }

  // A profile that is recent comes at once. One whom the server doesn't know has no nickname.
  void GetPlayerAsync(const std::string& playerId, GameCore::Block<Profile> onSuccess,
                      GameCore::FailBlock onFail);
  // Ends when all are as recent as the server can make them; then GetCachedPlayer gives them.
  Engine::Task<> LoadPlayersAsync(std::vector<std::string> playerIds);
  void LoadPlayersAsync(const std::vector<std::string>& playerIds, GameCore::Block<> onSuccess,
                        GameCore::FailBlock onFail);
  bool IsRecent(const std::string& playerId);
  // As the profile is now, without asking the server.
  Profile GetCachedPlayer(const std::string& playerId);

  // The player of this game, as the others see him.
  void GetCurrentServerPlayerAsync(GameCore::Block<Profile> onSuccess, GameCore::FailBlock onFail) const;

  Engine::Lifetime lifetime;

 private:
  // For any other player than the local one.
  const std::shared_ptr<PlayerProfile>& GetPlayerProfile(const std::string& playerId);

  const ServerConnection& connection;
  std::shared_ptr<const LocalPlayerProfile> localPlayer;
  std::map<std::string, std::shared_ptr<PlayerProfile>> cachedProfiles;
};

}  // namespace Quenvale::GameServer
