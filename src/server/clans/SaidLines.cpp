#include "server/clans/SaidLines.h"

#include <algorithm>

#include "server/Module.h"
#include "server/clans/ClanFeed.h"

namespace Quenvale::HomeServer {
namespace {

// heard_lines: residents' lines that a player could read in clans that he has left.
constexpr const char* kHeardLines = R"(
  CREATE TABLE IF NOT EXISTS heard_lines (player_id TEXT, line TEXT, date INTEGER NOT NULL,
    PRIMARY KEY (player_id, line)) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS heard_lines_by_age ON heard_lines (date))";

const Module saidLines("/clans", kHeardLines, {});

constexpr std::string_view kSaidByResidents = R"(
  SELECT info->>'message' AS line, max(date) AS date FROM clan_feed JOIN residents USING (player_id)
  WHERE clan_id = ? AND line IS NOT NULL GROUP BY line)";

// Lines that the clan's members, and the player ?2 who is just joining, know from other clans.
constexpr std::string_view kHeardByReaders = R"(
  SELECT line, max(date) AS date FROM heard_lines
  WHERE player_id = ?2 OR player_id IN (SELECT player_id FROM clan_users WHERE clan_id = ?1) GROUP BY line)";

// A pinned message can be read until the player leaves, so it gets the present time.
constexpr std::string_view kKeepHeardLines = R"(
  INSERT INTO heard_lines
  SELECT reader.player_id, info->>'message' AS line, max(iif(feed.id = pinned, ?3, date))
  FROM clan_users AS reader JOIN clans ON clans.id = clan_id JOIN clan_feed AS feed USING (clan_id)
  WHERE clan_id = ?1 AND reader.player_id = coalesce(?2, reader.player_id) AND role > 0 AND line IS NOT NULL
    AND reader.player_id NOT IN (SELECT player_id FROM residents)
    AND feed.player_id IN (SELECT player_id FROM residents)
  GROUP BY reader.player_id, line
  ON CONFLICT DO UPDATE SET date = max(date, excluded.date))";

}  // namespace

void SaidLines::Read() {
  if (here) return;
  const auto latestOf = [](const std::vector<Engine::Json>& rows) {
    Latest latest;
    for (const Engine::Json& row : rows) latest.emplace(row["line"].ToString(), row["date"].ToInt64());
    return latest;
  };
  here = latestOf(request.database.Rows(kSaidByResidents, {clanId}));
  const Engine::Json comes = request["clan_id"].ToString() == clanId ? request["player_id"] : Engine::Json();
  elsewhere = latestOf(request.database.Rows(kHeardByReaders, {clanId, comes}));
  for (const auto& [line, date] : elsewhere) lastHeard = std::max(lastHeard, date);
}

std::size_t SaidLines::Choose(const std::vector<std::string>& lines, std::int64_t time, double chance) {
  Read();
  // Lines older than kFeedMemory count as never said, even if the feed still has them: the choice must not
  // depend on when it deletes them.
  const auto saidIn = [time](const Latest& latest, const std::string& line) {
    const auto found = latest.find(line);
    return found == latest.end() || found->second <= time - kFeedMemory ? 0 : found->second;
  };
  // There aren't enough lines to show a player only new ones after he has changed his clan. So old entries,
  // which hardly anybody reads, repeat lines that he knows from his last clan.
  constexpr std::int64_t kWhatIsRead = std::int64_t{2} * GameCore::DateUtils::SecondsInWeek;
  const bool isFarBack = time < lastHeard - kWhatIsRead;
  const auto saidAt = [&](std::size_t line) {
    const std::int64_t heard = saidIn(elsewhere, lines[line]);
    return std::pair(saidIn(*here, lines[line]), isFarBack ? -heard : heard);
  };
  const auto first = static_cast<std::size_t>(chance * static_cast<double>(lines.size()));
  std::size_t best = first;
  for (std::size_t i = 1; i < lines.size(); ++i) {
    const std::size_t line = (first + i) % lines.size();
    if (saidAt(line) < saidAt(best)) best = line;
  }
  (*here)[lines[best]] = time;
  return best;
}

std::size_t SaidLines::SaidAt(const std::vector<std::string>& lines, std::int64_t time) {
  Read();
  const auto isSaidThen = [&](const std::string& line) {
    const auto found = here->find(line);
    return found != here->end() && found->second == time;
  };
  return static_cast<std::size_t>(std::ranges::find_if(lines, isSaidThen) - lines.begin());
}

void KeepHeardLines(const Request& request, const std::string& clanId, const std::string& playerId) {
  if (!request.setup.hasResidents) return;
  request.database.Rows("DELETE FROM heard_lines WHERE date <= ?", {request.time - kFeedMemory});
  request.database.Rows(kKeepHeardLines,
                        {clanId, playerId.empty() ? Engine::Json() : Engine::Json(playerId), request.time});
}

}  // namespace Quenvale::HomeServer
