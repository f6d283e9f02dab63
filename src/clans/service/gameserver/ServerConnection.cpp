#include "clans/service/gameserver/ServerConnection.h"

#include "application/Guid.h"
#include "backend/ServerKeys.h"
#include "clans/service/player/LocalPlayer.h"
#include "core/results/DelegateUtils.h"
#include "text/Numbers.h"

namespace Quenvale::GameServer {
namespace {

using Clans::ServerCommand;
using GameCore::Block;
using GameCore::FailBlock;
using GameCore::kUnknownError;
using GameCore::DelegateUtils::SafeInvoke;

struct PlayerList {
  std::vector<ServerPlayer> players;
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, players); }
};

Block<PlayerList> GivePlayers(Block<std::vector<ServerPlayer>> onSuccess) {
  return
      [onSuccess = std::move(onSuccess)](PlayerList list) { SafeInvoke(onSuccess, std::move(list.players)); };
}

Engine::Json ToJson(const std::vector<std::string>& texts) {
  Engine::Json list = Engine::Json::Array();
  for (const std::string& text : texts) list.Add(text);
  return list;
}

void AddPlayer(ServerCommand& command, const LocalPlayer& player) {
  command.Add("Player[player_id]", player.Id)
      .AddUnlessEmpty("Player[nick]", player.Nick)
      .AddUnlessEmpty("Player[and_token]", player.Token)
      .AddUnlessEmpty("Player[icon]", player.Icon)
      .AddUnlessEmpty("Player[country]", player.Country)
      .Add("Player[crystals]", player.HardCurrency)
      .Add("Player[score]", player.Score)
      .Add("Player[data]", Engine::ToJson(player.GameData()));
  for (std::size_t i = 0; i < player.Networks.size(); ++i) {
    const std::string entry = "Player[soc][" + std::to_string(i) + "]";
    command.Add(entry + "[network]", player.Networks[i].Network);
    command.Add(entry + "[soc_id]", player.Networks[i].Id);
  }
}

}  // namespace

ServerCommand ServerConnection::Command(const std::string& name) const {
  ServerCommand command(server, name);
  const std::string session = sessions ? sessions->SessionId() : std::string();
  if (!session.empty()) command.Add("session_id", session).AddHeader("x-session-id", session);
  return command;
}

ServerCommand ServerConnection::SignedCommand(const std::string& name, const std::string& signedText) const {
  return Command(name).Sign("", signedText + GameCore::ServerKeys::Default().gameServerSecret);
}

void ServerConnection::CreatePlayer(const PlayerIdentity& known, Block<PlayerIdentity> onSuccess,
                                    FailBlock onFail) const {
  SignedCommand("player/create", "")
      .AddUnlessEmpty("player_id", known.Id)
      .AddUnlessEmpty("privk", known.PrivateKey)
      .Send(std::move(onSuccess), std::move(onFail));
}

void ServerConnection::UpdatePlayer(const LocalPlayer& player, const std::string& recalcId,
                                    const std::string& updateId, Block<UpdatePlayerData> onSuccess,
                                    FailBlock onFail) const {
  if (player.Id.empty()) return SafeInvoke(onFail, kUnknownError, "Player is 'null'");
  ServerCommand command =
      SignedCommand("player/update", player.Id + Engine::NumberText(player.Score) + player.PrivateKey);
  AddPlayer(command, player);
  command.AddUnlessEmpty("recalc_id", recalcId)
      .Add("update_id", updateId.empty() ? Engine::NewGuid() : updateId)
      .Send(std::move(onSuccess), std::move(onFail));
}

void ServerConnection::GetPlayersByIds(const std::vector<std::string>& playerIds,
                                       Block<std::vector<ServerPlayer>> onSuccess, FailBlock onFail,
                                       const std::string& currentUserId) const {
  if (playerIds.empty()) return SafeInvoke(onSuccess, {});
  Command("player/getByIds")
      .AddUnlessEmpty("curuser_id", currentUserId)
      .Add("player_ids", ToJson(playerIds))
      .Send(GivePlayers(std::move(onSuccess)), std::move(onFail));
}

void ServerConnection::GetPlayerById(const std::string& playerId,
                                     Block<std::optional<ServerPlayer>> onSuccess, FailBlock onFail,
                                     const std::string& currentUserId) const {
  if (playerId.empty()) return SafeInvoke(onSuccess, std::nullopt);
  const auto giveFirst = [onSuccess = std::move(onSuccess)](std::vector<ServerPlayer> players) {
    SafeInvoke(onSuccess, players.empty() ? std::nullopt : std::optional(std::move(players.front())));
  };
  GetPlayersByIds({playerId}, giveFirst, std::move(onFail), currentUserId);
}

void ServerConnection::GetPlayersBySocialIds(const std::string& network,
                                             const std::vector<std::string>& socialIds,
                                             Block<std::vector<ServerPlayer>> onSuccess,
                                             FailBlock onFail) const {
  if (socialIds.empty()) return SafeInvoke(onSuccess, {});
  Command("player/getBySoc")
      .Add("network", network)
      .Add("soc_id", ToJson(socialIds))
      .Send(GivePlayers(std::move(onSuccess)), std::move(onFail));
}

void ServerConnection::GetLeague(const std::string& currentUserId, Block<LeagueResponse> onSuccess,
                                 FailBlock onFail) const {
  Command("player/get-league")
      .AddUnlessEmpty("player_id", currentUserId)
      .Send(std::move(onSuccess), std::move(onFail));
}

void ServerConnection::ActivateLeagues(const std::string& playerId, double score,
                                       const std::string& privateKey, Block<bool> onSuccess,
                                       FailBlock onFail) const {
  SignedCommand("player/activate-leagues", playerId + Engine::NumberText(score) + privateKey)
      .Add("player_id", playerId)
      .Add("score", score)
      .SendForYesOrNo("success", std::move(onSuccess), std::move(onFail));
}

void ServerConnection::GetUsersTop(const std::string& playerId, const std::string& playerPrivateKey,
                                   std::int32_t page, const std::string& timeType, const std::string& country,
                                   Block<UserTopResponse> onSuccess, FailBlock onFail) const {
  if (playerId.empty() || playerPrivateKey.empty() || timeType.empty()) {
    return SafeInvoke(onFail, kUnknownError, "No required data");
  }
  SignedCommand("top/get-timed-top", playerId + playerPrivateKey)
      .Add("player_id", playerId)
      .Add("type", timeType)
      .Add("page", page >= 0 ? Engine::Json(page) : Engine::Json())
      .AddUnlessEmpty("country", country)
      .Send(std::move(onSuccess), std::move(onFail));
}

}  // namespace Quenvale::GameServer
