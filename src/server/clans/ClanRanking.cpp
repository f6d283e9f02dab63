// The clans' tops of all time, a week and a day.

#include <algorithm>
#include <iterator>

#include "clans/service/clanserver/ClanCommands.h"
#include "server/PlayerScores.h"
#include "server/clans/ClanCommand.h"
#include "server/clans/ClanScores.h"

namespace Quenvale::HomeServer {
namespace {

constexpr std::int64_t kTopPageLength = 10;

// Tops of the world begin with the clans that have gained something, sorted by score. All others follow.
constexpr std::string_view kGainers = R"(
  SELECT clan_id AS id, score FROM clan_standings WHERE top = ? AND day = ? AND score > 0
  ORDER BY score DESC, clan_id LIMIT ? OFFSET ?)";
constexpr std::string_view kCountGainers = R"(
  SELECT count(*) AS number FROM clan_standings WHERE top = ? AND day = ? AND score > 0)";
constexpr std::string_view kOthers = R"(
  SELECT id, 0 AS score FROM clans WHERE NOT is_deleted AND NOT EXISTS (
    SELECT 1 FROM clan_standings WHERE clan_id = clans.id AND top = ?1 AND day = ?2 AND score > 0)
  ORDER BY id LIMIT ?3 OFFSET ?4)";
constexpr std::string_view kPlaceInWorld = R"(
  WITH own AS (
    SELECT id, coalesce(score, 0) AS score
    FROM clans LEFT JOIN clan_standings ON clan_id = id AND top = ?1 AND day = ?2
    WHERE id = ?3 AND NOT is_deleted)
  SELECT id, score, (
    SELECT count(*) FROM clan_standings WHERE top = ?1 AND day = ?2 AND score > 0
    AND score >= own.score AND (score > own.score OR clan_id <= own.id)) + (
    SELECT count(*) FROM clans WHERE own.score = 0 AND clans.id <= own.id AND NOT is_deleted AND NOT EXISTS (
      SELECT 1 FROM clan_standings WHERE clan_id = clans.id AND top = ?1 AND day = ?2 AND score > 0)) AS place
  FROM own)";

// A country has few clans, so ranking all of them is fast enough.
constexpr std::string_view kTopOfCountry = R"(
  WITH ranking AS (
    SELECT id, coalesce(score, 0) AS score, row_number() OVER (ORDER BY coalesce(score, 0) DESC, id) AS place
    FROM clans LEFT JOIN clan_standings ON clan_id = id AND top = ?1 AND day = ?2
    WHERE NOT is_deleted AND country = ?3)
  SELECT * FROM ranking WHERE id = ?4 OR (place > ?5 AND place <= ?6) ORDER BY place)";

// The page that begins after `first` clans, and the player's own clan, wherever it is.
std::vector<Engine::Json> TopOfWorld(Database& database, const std::string& top, std::int64_t day,
                                     const std::string& ownClan, std::int64_t first) {
  std::vector<Engine::Json> rows = database.Rows(kGainers, {top, day, kTopPageLength, first});
  const auto append = [&rows](std::vector<Engine::Json> more) {
    std::ranges::move(more, std::back_inserter(rows));
  };
  if (const std::int64_t missing = kTopPageLength - std::ssize(rows); missing > 0) {
    const std::int64_t gainers = database.Row(kCountGainers, {top, day})["number"].ToInt64();
    append(database.Rows(kOthers, {top, day, missing, std::max<std::int64_t>(first - gainers, 0)}));
  }
  std::int64_t place = first;
  for (Engine::Json& row : rows) row.Set("place", ++place);
  const auto isOwn = [&](const Engine::Json& row) { return row["id"].ToString() == ownClan; };
  if (std::ranges::none_of(rows, isOwn)) append(database.Rows(kPlaceInWorld, {top, day, ownClan}));
  return rows;
}

Clans::TimeTopResponse GetTimeTop(const Clans::Commands::GetTimeTop& asked, const Request& request) {
  const std::int64_t first = (std::max(asked.Page, 1) - 1) * kTopPageLength;
  const std::int64_t last = first + kTopPageLength;
  const std::int64_t day = DayOfTop(asked.TimeType, request.time);
  const bool isOfWorld = asked.Country.empty();
  Clans::TimeTopResponse top{.PlayerClanId = asked.PlayerClanId};
  for (const Engine::Json& row :
       isOfWorld ? TopOfWorld(request.database, asked.TimeType, day, asked.PlayerClanId, first)
                 : request.database.Rows(kTopOfCountry, {asked.TimeType, day, asked.Country,
                                                         asked.PlayerClanId, first, last})) {
    const auto clan = std::make_shared<Clans::Clan>();
    clan->Id = row["id"].ToString();
    clan->TimeTopScore = row["score"].ToDouble();
    clan->TimeTopPlace = row["place"].ToInt64();
    if (clan->Id == asked.PlayerClanId) top.UserClan = clan;
    if (clan->TimeTopPlace > first && clan->TimeTopPlace <= last) top.Clans.push_back(clan);
  }
  if (isOfWorld && first == 0) top.Countries = ScoresOfCountries(request);
  return top;
}

const Module clanRanking("/clans", "", {clanCommand<GetTimeTop>});

}  // namespace
}  // namespace Quenvale::HomeServer
