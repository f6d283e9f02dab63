#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "clans/service/gameserver/ServerAnswers.h"
#include "clans/service/gameserver/UserTopResponse.h"
#include "core/adapters/ISessionInfoProvider.h"
#include "core/results/Callbacks.h"
#include "libs/network/ServerAccess.h"

namespace Quenvale::GameServer {

class LocalPlayer;

// Sends commands to the game server, which knows all players and their scores. Each command is a record, see
// Commands.h:
//
//   co_await Answer(*this, connection.Ask(Commands::GetLeague{playerId}))
//
// gives the answer, or throws a Failure. The other functions do the same with callbacks. An incomplete
// command fails with -1 and is not sent.
class ServerConnection {
 public:
  // Without sessions, the server can't tell which requests belong to one run.
  ServerConnection(std::string server, const GameCore::ISessionInfoProvider* sessions)
      : server(std::move(server)), sessions(sessions) {}

  // playerKey is only for commands that the player has to sign.
  template <GameCore::Networking::ServerCommand Command>
  Engine::Task<typename Command::Answer> Ask(Command command, std::string playerKey = {}) const {
    return GameCore::Networking::AskServer(Access(std::move(playerKey)), std::move(command));
  }

  // For `known`, see Commands::CreatePlayer.
  void CreatePlayer(const PlayerIdentity& known, GameCore::Block<PlayerIdentity> onSuccess,
                    GameCore::FailBlock onFail) const;
  // Without an updateId, a new one is made.
  Engine::Task<UpdatePlayerData> UpdatePlayer(const LocalPlayer& player, const std::string& recalcId,
                                              const std::string& updateId) const;
  void UpdatePlayer(const LocalPlayer& player, const std::string& recalcId, const std::string& updateId,
                    GameCore::Block<UpdatePlayerData> onSuccess, GameCore::FailBlock onFail) const;

  // Leaves out players whom the server doesn't know.
  void GetPlayersByIds(const std::vector<std::string>& playerIds,
                       GameCore::Block<std::vector<ServerPlayer>> onSuccess, GameCore::FailBlock onFail,
                       const std::string& currentUserId = {}) const;
  void GetPlayerById(const std::string& playerId, GameCore::Block<std::optional<ServerPlayer>> onSuccess,
                     GameCore::FailBlock onFail, const std::string& currentUserId = {}) const;
  void GetPlayersBySocialIds(const std::string& network, const std::vector<std::string>& socialIds,
                             GameCore::Block<std::vector<ServerPlayer>> onSuccess,
                             GameCore::FailBlock onFail) const;

  void GetLeague(const std::string& currentUserId, GameCore::Block<LeagueResponse> onSuccess,
                 GameCore::FailBlock onFail) const;
  void ActivateLeagues(const std::string& playerId, double score, const std::string& privateKey,
                       GameCore::Block<bool> onSuccess, GameCore::FailBlock onFail) const;

  // The type is "all_time", "weekly" or "daily". Pages count from 1; -1 leaves it to the server. Without a
  // country, it is the top of the world.
  Engine::Task<UserTopResponse> GetUsersTop(std::string playerId, std::string playerPrivateKey,
                                            std::int32_t page, std::string timeType,
                                            std::string country) const;
  void GetUsersTop(const std::string& playerId, const std::string& playerPrivateKey, std::int32_t page,
                   const std::string& timeType, const std::string& country,
                   GameCore::Block<UserTopResponse> onSuccess, GameCore::FailBlock onFail) const;

 private:
  GameCore::Networking::ServerAccess Access(std::string playerKey) const;
  Engine::Task<std::optional<ServerPlayer>> FindPlayer(std::string playerId, std::string currentUserId) const;

  const std::string server;
  const GameCore::ISessionInfoProvider* const sessions;
};

}  // namespace Quenvale::GameServer
