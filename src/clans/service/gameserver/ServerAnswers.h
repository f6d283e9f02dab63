#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/service/player/ServerPlayer.h"
#include "data/Fields.h"

namespace Quenvale::GameServer {

// The id and the key by which the game server knows a player.
struct PlayerIdentity {
  std::string Id;
  std::string PrivateKey;  // signs the player's commands; never logged

  void Describe(Engine::Fields& field) {
    field("player_id", Id);
    field("privk", PrivateKey);
  }
};

struct UpdatePlayerData {
  double Score = 0;
  std::string RecalcId;

  void Describe(Engine::Fields& field) {
    field("recalc_id", RecalcId);
    field("score", Score);
  }
};

// The places in a league whose players move to another league, or stay. Our server sends none.
struct LeagueBoundaries {
  std::int32_t LeagueType = 0;
  std::int32_t StartBound = 0;
  std::int32_t EndBound = 0;

  void Describe(Engine::Fields& field) {
    field("type", LeagueType);
    field("start_bound", StartBound);
    field("end_bound", EndBound);
  }
};

struct LeagueResponse {
  std::vector<ServerPlayer> PlayersList;
  std::int64_t LeagueNum = 0;
  std::int32_t LeagueType = 0;
  std::int64_t NextRecalcTime = 0;  // Unix seconds
  std::vector<std::int32_t> FlagsDelta;
  std::vector<GameServer::LeagueBoundaries> LeagueBoundaries;

  void Describe(Engine::Fields& field) {
    field("players", PlayersList);
    field("league_num", LeagueNum);
    field("league_type", LeagueType);
    field("next_recalc_time", NextRecalcTime);
    field("flags_delta", FlagsDelta);
    field("leagues_boundaries", LeagueBoundaries);
  }
};

}  // namespace Quenvale::GameServer
