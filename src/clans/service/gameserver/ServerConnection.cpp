/*
 * Turns calls about players, leagues and tops into commands for the game server. Each call fills a
 * command and passes it to Ask, which adds what Access gathers: the address, the secret, the
 * session and, for signed commands, the player's key. The callback functions hand the resulting
 * task to Report together with both callbacks. Where a call needs a check or a step after the
 * answer, a coroutine does that part, and the callback function reports the coroutine's task
 * instead.
 */
#include "clans/service/gameserver/ServerConnection.h"

#include "application/Guid.h"
#include "backend/ServerKeys.h"
#include "clans/service/gameserver/Commands.h"
#include "core/results/Answer.h"

namespace Quenvale::GameServer {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Report;

// Built anew for each command, so a request carries the session id of the moment it is made.
// Without a session provider the id is empty, and the command is still sent.
GameCore::Networking::ServerAccess ServerConnection::Access(std::string playerKey) const {
  return {.address = server,
          .secret = GameCore::ServerKeys::Default().gameServerSecret,
          .playerKey = std::move(playerKey),
          .sessionId = sessions ? sessions->SessionId() : ""};
}

void ServerConnection::CreatePlayer(const PlayerIdentity& known, Block<PlayerIdentity> onSuccess,
                                    FailBlock onFail) const {
  // No player key is passed here: the known identity travels inside the command.
  Report(Ask(Commands::CreatePlayer{known}), std::move(onSuccess), std::move(onFail));
}

Engine::Task<UpdatePlayerData> ServerConnection::UpdatePlayer(const LocalPlayer& player,
                                                              const std::string& recalcId,
                                                              const std::string& updateId) const {
  // This is no coroutine, so the command is filled from the player during the call, not when the
  // task is awaited. To repeat an update under the same id, the caller must pass that id: two
  // calls with an empty one send two different ids.
  const Commands::UpdatePlayer command{.PlayerId = player.Id,
                                       .Nick = player.Nick,
                                       .Token = player.Token,
                                       .Icon = player.Icon,
                                       .Country = player.Country,
                                       .HardCurrency = player.HardCurrency,
                                       .Score = player.Score,
                                       .GameData = Engine::ToJson(player.GameData()).Text(),
                                       .Networks = player.Networks,
                                       .RecalcId = recalcId,
                                       .UpdateId = updateId.empty() ? Engine::NewGuid() : updateId};
  // The private key is not a field of the command. It goes separately, as the key to sign with.
  return Ask(command, player.PrivateKey);
}

void ServerConnection::UpdatePlayer(const LocalPlayer& player, const std::string& recalcId,
                                    const std::string& updateId, Block<UpdatePlayerData> onSuccess,
                                    FailBlock onFail) const {
  Report(UpdatePlayer(player, recalcId, updateId), std::move(onSuccess), std::move(onFail));
}

void ServerConnection::GetPlayersByIds(const std::vector<std::string>& playerIds,
                                       Block<std::vector<ServerPlayer>> onSuccess, FailBlock onFail,
                                       const std::string& currentUserId) const {
  // The command takes the current user first, while this function takes him last.
  Report(Ask(Commands::GetPlayersByIds{currentUserId, playerIds}), std::move(onSuccess), std::move(onFail));
}

void ServerConnection::GetPlayerById(const std::string& playerId,
                                     Block<std::optional<ServerPlayer>> onSuccess, FailBlock onFail,
                                     const std::string& currentUserId) const {
  Report(FindPlayer(playerId, currentUserId), std::move(onSuccess), std::move(onFail));
}

// Both ids are taken by value, because a coroutine may go on after the caller's strings are gone.
// References would then dangle.
Engine::Task<std::optional<ServerPlayer>> ServerConnection::FindPlayer(std::string playerId,
                                                                       std::string currentUserId) const {
  // An empty id counts as a player who isn't found, not as a failure, and the server isn't asked.
  if (playerId.empty()) co_return std::nullopt;
  const auto players = co_await Ask(Commands::GetPlayersByIds{currentUserId, {playerId}});
  // One id was asked for, so the first player is the one wanted. An empty list means that the
  // server doesn't know him.
  co_return players.empty() ? std::nullopt : std::optional(players.front());
}

void ServerConnection::GetPlayersBySocialIds(const std::string& network,
                                             const std::vector<std::string>& socialIds,
                                             Block<std::vector<ServerPlayer>> onSuccess,
                                             FailBlock onFail) const {
  Report(Ask(Commands::GetPlayersBySocialIds{network, socialIds}), std::move(onSuccess), std::move(onFail));
}

void ServerConnection::GetLeague(const std::string& currentUserId, Block<LeagueResponse> onSuccess,
                                 FailBlock onFail) const {
  Report(Ask(Commands::GetLeague{currentUserId}), std::move(onSuccess), std::move(onFail));
}

void ServerConnection::ActivateLeagues(const std::string& playerId, double score,
                                       const std::string& privateKey, Block<bool> onSuccess,
                                       FailBlock onFail) const {
  // Unlike GetLeague, this command is signed with the player's key.
  Report(Ask(Commands::ActivateLeagues{playerId, score}, privateKey), std::move(onSuccess),
         std::move(onFail));
}

Engine::Task<UserTopResponse> ServerConnection::GetUsersTop(std::string playerId,
                                                            std::string playerPrivateKey, std::int32_t page,
                                                            std::string timeType, std::string country) const {
  // The key is checked before anything is sent. The failure comes out of the task, so the callback
  // version gets it through Report like a failed request.
  if (playerPrivateKey.empty()) throw GameCore::Failure(GameCore::kUnknownError, "No required data");
  // The command takes the time type before the page, the other way round than this function.
  co_return co_await Ask(Commands::GetUsersTop{playerId, timeType, page, country}, playerPrivateKey);
}

void ServerConnection::GetUsersTop(const std::string& playerId, const std::string& playerPrivateKey,
                                   std::int32_t page, const std::string& timeType, const std::string& country,
                                   Block<UserTopResponse> onSuccess, FailBlock onFail) const {
  Report(GetUsersTop(playerId, playerPrivateKey, page, timeType, country), std::move(onSuccess),
         std::move(onFail));
}

}  // namespace Quenvale::GameServer
