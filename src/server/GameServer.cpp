// The game server: the players, what others see of them, and who is the best.

#include <openssl/rand.h>

#include <algorithm>

#include "clans/service/gameserver/Commands.h"
#include "libs/text/DateUtils.h"
#include "server/Invites.h"
#include "server/Module.h"
#include "server/Request.h"
#include "server/SharedCommand.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;
namespace DateUtils = GameCore::DateUtils;
namespace Commands = GameServer::Commands;

// Of each day on which a player had a score, the first and the last one are kept.
constexpr const char* kGameTables = R"(
  CREATE TABLE IF NOT EXISTS players (player_id TEXT PRIMARY KEY, time INTEGER NOT NULL,
    nick TEXT NOT NULL DEFAULT '', country TEXT NOT NULL DEFAULT '', icon TEXT NOT NULL DEFAULT '',
    league INTEGER NOT NULL DEFAULT 0, score REAL, data TEXT NOT NULL DEFAULT '{}');
  CREATE TABLE IF NOT EXISTS scores (player_id TEXT, day INTEGER, first REAL NOT NULL, last REAL NOT NULL,
    PRIMARY KEY (player_id, day));
  CREATE TABLE IF NOT EXISTS social_ids (player_id TEXT, network TEXT, soc_id TEXT,
    PRIMARY KEY (network, soc_id, player_id));
)";

constexpr std::size_t kPageLength = 10;

// Also a player whom a server before this one has made.
void RememberPlayer(const Request& request, const std::string& id) {
  request.database.Rows("INSERT OR IGNORE INTO players (player_id, time) VALUES (?, ?)", {id, request.time});
}

void SaveScore(const Request& request, const std::string& id, double score) {
  request.database.Rows("UPDATE players SET score = ? WHERE player_id = ?", {score, id});
  request.database.Rows(
      "INSERT INTO scores VALUES (?1, ?2, ?3, ?3) ON CONFLICT DO UPDATE SET last = excluded.last",
      {id, DateUtils::GetDayStartTimestamp(request.time), score});
}

GameServer::PlayerIdentity CreatePlayer(const Commands::CreatePlayer&, const Request& request) {
  std::string id;
  do {
    std::uint32_t chance = 0;
    if (RAND_bytes(reinterpret_cast<unsigned char*>(&chance), sizeof(chance)) != 1) {
      throw std::runtime_error("There is no chance to make an id of");
    }
    id = std::to_string(100'000'000 + chance % 900'000'000);
  } while (!request.database.Row("SELECT 1 FROM players WHERE player_id = ?", {id}).IsMissing());
  RememberPlayer(request, id);
  CreditInvite(request, id);
  return {id, request.PrivateKeyOf(id)};
}

void SaveSocialIds(const Request& request, const Commands::UpdatePlayer& player) {
  request.database.Rows("DELETE FROM social_ids WHERE player_id = ?", {player.PlayerId});
  for (const GameServer::SocialNetworkData& entry : player.Networks) {
    request.database.Rows("INSERT OR IGNORE INTO social_ids VALUES (?, ?, ?)",
                          {player.PlayerId, entry.Network, entry.Id});
  }
}

// A field that was not sent stays as it is.
GameServer::UpdatePlayerData UpdatePlayer(const Commands::UpdatePlayer& player, const Request& request) {
  if (!player.GameData.empty() && !Json::TryParse(player.GameData).IsObject()) {
    throw Refusal(ErrorCode::WrongField, "The field \"Player[data]\" is no JSON object");
  }
  RememberPlayer(request, player.PlayerId);
  request.database.Rows(
      "UPDATE players SET nick = coalesce(nullif(?, ''), nick), country = coalesce(nullif(?, ''), country), "
      "icon = coalesce(nullif(?, ''), icon), data = coalesce(nullif(?, ''), data) WHERE player_id = ?",
      {player.Nick, player.Country, player.Icon, player.GameData, player.PlayerId});
  SaveScore(request, player.PlayerId, player.Score);
  SaveSocialIds(request, player);
  return {.Score = player.Score, .RecalcId = player.RecalcId};
}

// As the others see him.
Json Profile(Json player) {
  player.Set("score", player["score"].ToDouble());
  player.Set("data", Json::Parse(player["data"].ToString()));
  return player;
}

Json Profiles(const std::vector<Json>& players) {
  Json list = Json::Array();
  for (const Json& player : players) list.Add(Profile(player));
  return list;
}

Answer GetPlayersByIds(const Commands::GetPlayersByIds& asked, const Request& request) {
  std::vector<Json> known;
  for (const std::string& id : asked.PlayerIds) {
    Json player = request.database.Row("SELECT * FROM players WHERE player_id = ?", {id});
    if (!player.IsMissing()) known.push_back(std::move(player));
  }
  return Json::Object({{"players", Profiles(known)}});
}

Answer GetPlayersBySocialIds(const Commands::GetPlayersBySocialIds& asked, const Request& request) {
  std::vector<Json> known;
  for (const std::string& id : asked.SocialIds) {
    std::ranges::move(request.database.Rows("SELECT players.* FROM players JOIN social_ids USING (player_id) "
                                            "WHERE network = ? AND soc_id = ?",
                                            {asked.Network, id}),
                      std::back_inserter(known));
  }
  return Json::Object({{"players", Profiles(known)}});
}

bool ActivateLeagues(const Commands::ActivateLeagues& asked, const Request& request) {
  RememberPlayer(request, asked.PlayerId);
  SaveScore(request, asked.PlayerId, asked.Score);
  request.database.Rows("UPDATE players SET league = 1 WHERE player_id = ?", {asked.PlayerId});
  return true;
}

// There is one league, for all who take part, and it never ends.
Answer GetLeague(const Commands::GetLeague&, const Request& request) {
  return Json::Object({{"players", Profiles(request.database.Rows(
                                       "SELECT * FROM players WHERE league = 1 ORDER BY score DESC"))},
                       {"league_num", 1},
                       {"league_type", 0},
                       {"next_recalc_time", 0},
                       {"flags_delta", Json::Array()},
                       {"leagues_boundaries", Json::Array()}});
}

// From when on scores count; none for all time.
std::int64_t FirstDayOf(const std::string& type, std::int64_t time) {
  const std::int64_t today = DateUtils::GetDayStartTimestamp(time);
  if (type == "daily") return today;
  if (type == "weekly") return DateUtils::AddDays(today, 1 - DateUtils::DaysInWeek);
  if (type == "all_time") return 0;
  throw Refusal(ErrorCode::WrongField, "There is no top \"" + type + "\"");
}

// Who has a score since that day, the best first. It is what he has gained since the last score before that
// day or, without one, since his first; for all time, it is all.
std::vector<Json> RankPlayers(Database& database, std::int64_t firstDay, const Json& country) {
  return database.Rows(R"(
    WITH gains AS (
      SELECT player_id, max(0, score - CASE WHEN ?1 = 0 THEN 0 ELSE coalesce(
          (SELECT last FROM scores WHERE player_id = players.player_id AND day < ?1 ORDER BY day DESC LIMIT 1),
          (SELECT first FROM scores WHERE player_id = players.player_id ORDER BY day LIMIT 1)) END) AS score
      FROM players
      WHERE player_id IN (SELECT player_id FROM scores WHERE day >= ?1) AND country = coalesce(?2, country))
    SELECT player_id, row_number() OVER (ORDER BY score DESC, player_id) AS place, score FROM gains ORDER BY place)",
                       {firstDay, country});
}

Answer GetTop(const Commands::GetUsersTop& asked, const Request& request) {
  const Json country = asked.Country.empty() ? Json() : Json(asked.Country);
  const std::vector<Json> ranking =
      RankPlayers(request.database, FirstDayOf(asked.TimeType, request.time), country);

  const auto isAsker = [&](const Json& player) { return player["player_id"].ToString() == asked.PlayerId; };
  const auto asker = std::ranges::find_if(ranking, isAsker);
  Json top = Json::Array();
  const auto page = static_cast<std::size_t>(std::max(asked.Page, 1));
  for (std::size_t i = (page - 1) * kPageLength; i < std::min(page * kPageLength, ranking.size()); ++i) {
    top.Add(ranking[i]);
  }
  const Json unplaced = Json::Object({{"player_id", asked.PlayerId}, {"place", 0}, {"score", 0}});
  return Json::Object({{"player_stat", asker == ranking.end() ? unplaced : *asker}, {"top", std::move(top)}});
}

template <auto answer>
constexpr auto gameCommand = Shared<answer, &GameCore::ServerKeys::gameServerSecret>();

const Module game("/game", kGameTables,
                  {gameCommand<CreatePlayer>, gameCommand<UpdatePlayer>, gameCommand<GetPlayersByIds>,
                   gameCommand<GetPlayersBySocialIds>, gameCommand<ActivateLeagues>, gameCommand<GetLeague>,
                   gameCommand<GetTop>});

}  // namespace
}  // namespace Quenvale::HomeServer
