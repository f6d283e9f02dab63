#include "server/clans/ClanScores.h"

#include "libs/text/DateUtils.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/Residents.h"
#include "server/clans/events/ClanBattle.h"

namespace Quenvale::HomeServer {
namespace {

constexpr std::string_view kSumOfScores = R"(
  INSERT INTO clan_standings SELECT clan_id, top, day, sum(score)
  FROM clan_users JOIN standings USING (player_id)
  WHERE clan_id IN (SELECT value FROM json_each(?1)) AND role > 0 AND (day = 0 OR day >= ?2)
  GROUP BY clan_id, top, day)";

constexpr std::string_view kNothingYet = R"(
  INSERT OR IGNORE INTO clan_standings SELECT id, 'all_time', 0, 0 FROM clans
  WHERE id IN (SELECT value FROM json_each(?)) AND NOT is_deleted)";

constexpr std::string_view kCountMembers = R"(
  UPDATE clans SET amount_users = (SELECT count(*) FROM clan_users WHERE clan_id = clans.id AND role > 0)
  WHERE id IN (SELECT value FROM json_each(?)))";

constexpr std::string_view kKeepPlaces = R"(
  UPDATE clans SET old_place = places.place FROM (
    SELECT id, row_number() OVER (ORDER BY coalesce(score, 0) DESC, id) AS place
    FROM clans LEFT JOIN clan_standings ON clan_id = id AND top = 'all_time' AND day = 0
    WHERE NOT is_deleted) AS places
  WHERE places.id = clans.id)";

constexpr std::string_view kScoresOfCountries = R"(
  SELECT country, sum(score) AS total
  FROM clans JOIN clan_standings ON clan_id = id AND top = 'all_time' AND day = 0
  GROUP BY country ORDER BY total DESC, country)";

std::int64_t Today(const Request& request) {
  return GameCore::DateUtils::GetDayStartTimestamp(request.time);
}

}  // namespace

void SumUpClan(const Request& request, const std::string& clanId) {
  SumUpClans(request, Engine::Json::Array({clanId}));
}

void SumUpClans(const Request& request, const Engine::Json& clanIds) {
  KeepPlacesOfYesterday(request);
  request.database.Rows("DELETE FROM clan_standings WHERE clan_id IN (SELECT value FROM json_each(?))",
                        {clanIds});
  request.database.Rows(kSumOfScores, {clanIds, Today(request)});
  request.database.Rows(kNothingYet, {clanIds});
  request.database.Rows(kCountMembers, {clanIds});
  KeepBattleScores(request, clanIds);
}

void SumUpClanOf(const Request& request, const std::string& playerId) {
  const Membership membership = MembershipOf(request, playerId);
  if (membership.IsMember()) SumUpClan(request, membership.clanId);
}

void KeepPlacesOfYesterday(const Request& request) {
  const std::int64_t today = Today(request);
  Database& database = request.database;
  // `latest` can be tomorrow if another process is a moment ahead. If it is later, the clock was set back.
  const std::int64_t latest = database.Row("SELECT max(day) AS day FROM clan_days")["day"].ToInt64();
  if (latest >= today && latest <= today + GameCore::DateUtils::SecondsInDay) return;
  database.Rows("DELETE FROM clan_days");
  database.Rows("INSERT INTO clan_days VALUES (?)", {today});
  LetResidentsBeginDay(request);
  database.Rows(kKeepPlaces);
}

double ScoreOfClan(const Request& request, const std::string& clanId) {
  return request.database
      .Row("SELECT score FROM clan_standings WHERE clan_id = ? AND top = 'all_time' AND day = 0",
           {clanId})["score"]
      .ToDouble();
}

std::vector<Clans::CountryTopEntry> ScoresOfCountries(const Request& request) {
  std::vector<Clans::CountryTopEntry> countries;
  for (const Engine::Json& row : request.database.Rows(kScoresOfCountries)) {
    Engine::ReadTolerantly(row, countries.emplace_back());
  }
  return countries;
}

}  // namespace Quenvale::HomeServer
