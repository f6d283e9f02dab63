#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "clans/service/gameserver/ServerAnswers.h"
#include "clans/service/gameserver/UserTopResponse.h"
#include "clans/service/player/LocalPlayer.h"
#include "libs/network/ServerCommand.h"
#include "text/Numbers.h"

namespace Quenvale::GameServer::Commands {

using GameCore::Networking::Signature;
using GameCore::Networking::UnlessEmpty;
using GameCore::Networking::Unsigned;

inline Signature ByPlayer(const std::string& playerId, std::string text) {
  return {.afterRandomKey = std::move(text), .player = playerId};
}

struct CreatePlayer {
  static constexpr std::string_view kName = "player/create";
  using Answer = PlayerIdentity;

  // The player's old identity. He keeps it unless another player on this server has the id.
  PlayerIdentity Known;

  Signature Signed() const { return {}; }
  void Describe(Engine::Fields& field) {
    UnlessEmpty(field, "player_id", Known.Id);
    UnlessEmpty(field, "privk", Known.PrivateKey);
  }
};

struct UpdatePlayer {
  static constexpr std::string_view kName = "player/update";
  using Answer = UpdatePlayerData;

  std::string PlayerId;
  std::string Nick;
  std::string Token;
  std::string Icon;  // as JSON text
  std::string Country;
  double HardCurrency = 0;
  double Score = 0;
  std::string GameData;  // as JSON text, see PlayerGameData
  std::vector<SocialNetworkData> Networks;
  std::string RecalcId;  // any id, which the answer repeats
  std::string UpdateId;

  std::string_view Problem() const { return PlayerId.empty() ? "Player is 'null'" : ""; }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + Engine::NumberText(Score)); }
  void Describe(Engine::Fields& field) {
    GameCore::Networking::SignatureHere(field);
    field("Player[player_id]", PlayerId);
    UnlessEmpty(field, "Player[nick]", Nick);
    UnlessEmpty(field, "Player[and_token]", Token);
    UnlessEmpty(field, "Player[icon]", Icon);
    UnlessEmpty(field, "Player[country]", Country);
    field("Player[crystals]", HardCurrency);
    field("Player[score]", Score);
    UnlessEmpty(field, "Player[data]", GameData);
    field("Player[soc]", Networks);
    GameCore::Networking::CommonFieldsHere(field);
    UnlessEmpty(field, "recalc_id", RecalcId);
    field("update_id", UpdateId);
  }
};

struct GetPlayersByIds {
  static constexpr std::string_view kName = "player/getByIds";
  static constexpr std::string_view kAnswer = "players";
  using Answer = std::vector<ServerPlayer>;

  std::string CurrentUserId;  // the player who asks; optional
  std::vector<std::string> PlayerIds;

  bool AsksNothing() const { return PlayerIds.empty(); }
  Signature Signed() const { return Unsigned(); }
  void Describe(Engine::Fields& field) {
    UnlessEmpty(field, "curuser_id", CurrentUserId);
    field("player_ids", PlayerIds);
  }
};

struct GetPlayersBySocialIds {
  static constexpr std::string_view kName = "player/getBySoc";
  static constexpr std::string_view kAnswer = "players";
  using Answer = std::vector<ServerPlayer>;

  std::string Network;
  std::vector<std::string> SocialIds;

  bool AsksNothing() const { return SocialIds.empty(); }
  Signature Signed() const { return Unsigned(); }
  void Describe(Engine::Fields& field) {
    field("network", Network);
    field("soc_id", SocialIds);
  }
};

struct GetLeague {
  static constexpr std::string_view kName = "player/get-league";
  using Answer = LeagueResponse;

  std::string PlayerId;

  Signature Signed() const { return Unsigned(); }
  void Describe(Engine::Fields& field) { UnlessEmpty(field, "player_id", PlayerId); }
};

struct ActivateLeagues {
  static constexpr std::string_view kName = "player/activate-leagues";
  static constexpr std::string_view kAnswer = "success";
  using Answer = bool;

  std::string PlayerId;
  double Score = 0;

  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + Engine::NumberText(Score)); }
  void Describe(Engine::Fields& field) {
    GameCore::Networking::SignatureHere(field);
    field("player_id", PlayerId);
    field("score", Score);
  }
};

struct GetUsersTop {
  static constexpr std::string_view kName = "top/get-timed-top";
  using Answer = UserTopResponse;

  std::string PlayerId;
  std::string TimeType;    // "all_time", "weekly" or "daily"
  std::int32_t Page = -1;  // from 1 on; -1 leaves it to the server
  std::string Country;     // empty for the top of the world

  std::string_view Problem() const { return PlayerId.empty() || TimeType.empty() ? "No required data" : ""; }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("type", TimeType);
    if (field.IsReading() || Page >= 0) field("page", Page);
    UnlessEmpty(field, "country", Country);
  }
};

}  // namespace Quenvale::GameServer::Commands
