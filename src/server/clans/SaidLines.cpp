#include "server/clans/SaidLines.h"

#include <algorithm>

#include "server/clans/ClanFeed.h"

namespace Quenvale::HomeServer {
namespace {

constexpr std::string_view kSaidByResidents = R"(
  SELECT info->>'message' AS line, max(date) AS date FROM clan_feed JOIN residents USING (player_id)
  WHERE clan_id = ? AND line IS NOT NULL GROUP BY line)";

}  // namespace

SaidLines::Latest& SaidLines::Read() {
  if (latest) return *latest;
  latest.emplace();
  for (const Engine::Json& row : request.database.Rows(kSaidByResidents, {clanId})) {
    latest->emplace(row["line"].ToString(), row["date"].ToInt64());
  }
  return *latest;
}

std::size_t SaidLines::Choose(const std::vector<std::string>& lines, std::int64_t time, double chance) {
  Latest& times = Read();
  // What the feed may have forgotten counts as never said: so it doesn't matter when somebody looks.
  const auto saidAt = [&](std::size_t line) {
    const auto found = times.find(lines[line]);
    return found == times.end() || found->second <= time - kFeedMemory ? 0 : found->second;
  };
  const auto first = static_cast<std::size_t>(chance * static_cast<double>(lines.size()));
  std::size_t best = first;
  for (std::size_t i = 1; i < lines.size() && saidAt(best) != 0; ++i) {
    const std::size_t line = (first + i) % lines.size();
    if (saidAt(line) < saidAt(best)) best = line;
  }
  times[lines[best]] = time;
  return best;
}

std::size_t SaidLines::SaidAt(const std::vector<std::string>& lines, std::int64_t time) {
  const Latest& times = Read();
  const auto isSaidThen = [&](const std::string& line) {
    const auto found = times.find(line);
    return found != times.end() && found->second == time;
  };
  return static_cast<std::size_t>(std::ranges::find_if(lines, isSaidThen) - lines.begin());
}

}  // namespace Quenvale::HomeServer
