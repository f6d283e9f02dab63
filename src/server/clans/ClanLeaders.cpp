// Finds who had the highest score in a clan at the beginning of each day, even if nobody looked then.

#include <algorithm>

#include "libs/text/DateUtils.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/Residents.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;
namespace DateUtils = GameCore::DateUtils;

// The day up to which the leaders are known, and the last leader.
constexpr std::string_view kToldLeader = R"(
  SELECT created, day, player_id FROM clans LEFT JOIN clan_leaders ON clan_id = id WHERE id = ?)";
constexpr std::string_view kRivals = R"(
  SELECT player_id, date_clan_join, score, registered, since, first_score
  FROM clan_users JOIN players USING (player_id) LEFT JOIN residents USING (player_id)
  WHERE clan_id = ? AND role > 0 ORDER BY player_id)";

struct Rival {
  std::string id;
  double score = 0;
};

// Players' earlier scores aren't kept, so their present ones are used.
std::vector<Rival> FirstThreeAt(std::int64_t time, const std::vector<Json>& members,
                                const std::string& leader) {
  std::vector<Rival> rivals;
  for (const Json& row : members) {
    if (row["date_clan_join"].ToInt64() > time) continue;
    const bool isResident = !row["first_score"].IsNull();
    rivals.push_back(
        {row["player_id"].ToString(), isResident ? ScoreOfResident(row, time) : row["score"].ToDouble()});
  }
  // The leader stays in front of members with the same score.
  std::ranges::stable_sort(rivals, [&](const Rival& one, const Rival& other) {
    return one.score > other.score || (one.score == other.score && one.id == leader && other.id != leader);
  });
  if (rivals.size() > 3) rivals.resize(3);
  return rivals;
}

}  // namespace

std::vector<DatedEntry> TakeNewLeaders(const Request& request, const std::string& clanId) {
  const Json told = request.database.Row(kToldLeader, {clanId});
  const std::int64_t today = DateUtils::GetDayStartTimestamp(request.time);
  const std::int64_t oldest = DateUtils::AddDays(today, -DateUtils::DaysInMonth);
  std::int64_t day = DateUtils::GetDayStartTimestamp(told["day"].ToInt64(told["created"].ToInt64()));
  if (day >= today) return {};

  const std::vector<Json> members = request.database.Rows(kRivals, {clanId});
  std::string leader = told["player_id"].ToString();
  std::vector<DatedEntry> entries;
  for (day = std::max(day, oldest); day < today;) {
    day = DateUtils::AddDays(day, 1);
    const std::vector<Rival> first = FirstThreeAt(day, members, leader);
    if (first.empty() || first.front().id == leader) continue;
    const bool isNew = !leader.empty();
    leader = first.front().id;
    if (!isNew) continue;
    Json top = Json::Array();
    for (const auto& [id, score] : first) top.Add(Json::Object({{"player_id", id}, {"score", score}}));
    entries.push_back(
        {day, {clanId, FeedEntry::Type::NewLeader, leader, {}, Json::Object({{"player_top", top}})}});
  }
  request.database.Rows("INSERT OR REPLACE INTO clan_leaders VALUES (?, ?, ?)", {clanId, today, leader});
  return entries;
}

}  // namespace Quenvale::HomeServer
