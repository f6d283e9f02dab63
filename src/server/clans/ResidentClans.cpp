// Creates residents (Residents.h) and their clans.

#include <algorithm>
#include <cmath>
#include <functional>
#include <set>

#include "clans/service/members/ClanRole.h"
#include "core/adapters/Icon.h"
#include "libs/text/DateUtils.h"
#include "server/clans/ClanRecords.h"
#include "server/clans/ResidentPlan.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

using Clans::ClanRole;
using Engine::Json;

// The first resident's id. Players' ids are longer, with nine digits. An older database may have given a
// resident's id to a player, who keeps it.
constexpr std::int64_t kFirstId = 10'000'000;
constexpr int kPictures = 16;  // for players, and as many for clans

constexpr std::string_view kAddPlayer = R"(
  INSERT OR IGNORE INTO players (player_id, time, nick, country, icon) VALUES (?, ?, ?, ?, ?))";
// Nobody knows these keys, so nobody can sign for a resident.
constexpr std::string_view kAddKey =
    "INSERT OR IGNORE INTO private_keys VALUES (?, lower(hex(randomblob(16))))";
constexpr std::string_view kAddResident = R"(
  INSERT INTO residents (player_id, registered, since, first_score) VALUES (?, ?, ?, ?))";
constexpr std::string_view kAddClanUser = R"(
  INSERT OR IGNORE INTO clan_users (player_id, clan_id, role, date_clan_join) VALUES (?, ?, ?, ?))";
constexpr std::string_view kAddClan = R"(
  INSERT INTO clans (id, tag, title, search, description, icon, country, is_public, join_requirement, created)
  VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?))";

// Countries whose residents are missing: those of all players, and '' for the clans of the world.
constexpr std::string_view kNewCountries = R"(
  SELECT '' AS country UNION SELECT country FROM players
  WHERE length(country) = 2 AND player_id NOT IN (SELECT player_id FROM residents)
  EXCEPT SELECT country FROM resident_countries)";

std::string PictureOf(std::int64_t number) {
  return GameCore::PredefinedIcon(static_cast<std::int32_t>(number % kPictures)).ToJson().Text();
}

// No two residents have the same name until all combinations are used.
std::string NameOf(const ResidentPlan::Language& language, std::size_t number) {
  const std::size_t first = number % language.firstNames.size();
  const std::size_t last = (first + number / language.firstNames.size()) % language.surnames.size();
  return language.firstNames[first] + " " + language.surnames[last];
}

// `count` scores, spread evenly on a logarithmic scale, in random order.
std::vector<double> ScoresFor(std::size_t count) {
  std::vector<double> scores;
  for (std::size_t i = 0; i < count; ++i) {
    const double share = static_cast<double>(i) / static_cast<double>(std::max<std::size_t>(count - 1, 1));
    scores.push_back(std::round(kLowestScore * std::pow(kHighestScore / kLowestScore, share)));
  }
  std::ranges::sort(scores, {}, [](double score) { return ChanceOf(static_cast<std::int64_t>(score), 0); });
  return scores;
}

double TakeFrom(std::vector<double>& scores, double atLeast) {
  auto found = std::ranges::find_if(scores, [&](double score) { return score >= atLeast; });
  if (found == scores.end()) found = scores.begin();
  const double score = *found;
  scores.erase(found);
  return score;
}

ClanRole RoleOf(int place, int members) {
  constexpr int kMembersForAModerator = 8;
  if (place == 0) return ClanRole::Administrator;
  return place <= members / kMembersForAModerator ? ClanRole::Moderator : ClanRole::Member;
}

class Settlement {
 public:
  Settlement(const Request& request, const ResidentPlan& plan)
      : request(request),
        plan(plan),
        nextClan(
            request.database.Row("SELECT coalesce(max(id), 0) + 1 AS next FROM clans")["next"].ToInt64()) {
    for (const Json& row : request.database.Rows("SELECT title FROM clans"))
      titles.insert(row["title"].ToString());
  }

  void Add(const std::vector<ResidentPlan::Clan>& kinds, const std::vector<std::string>& countries) {
    std::size_t people = 0;
    for (const ResidentPlan::Clan& kind : kinds) people += static_cast<std::size_t>(kind.members);
    std::vector<double> scores = ScoresFor(people);
    for (std::size_t i = 0; i < kinds.size(); ++i) Found(kinds[i], countries[i % countries.size()], scores);
  }

  const std::vector<Settler>& Settlers() const { return settlers; }

 private:
  void Found(const ResidentPlan::Clan& kind, const std::string& country, std::vector<double>& scores);
  const ResidentPlan::ClanWords& WordsFor(std::int64_t clan, const std::string& country);

  const Request& request;
  const ResidentPlan& plan;
  std::int64_t nextClan;
  std::set<std::string> titles;  // of all existing clans
  std::vector<Settler> settlers;
};

// The best member founded the clan on his second day and leads it; the next best are moderators. All others
// joined later.
void Settlement::Found(const ResidentPlan::Clan& kind, const std::string& country,
                       std::vector<double>& scores) {
  constexpr int kYoungest = 60;  // days that the founder has played, at least
  const std::int64_t clan = nextClan++;
  std::int64_t created = 0;
  std::vector<double> scoresHere;
  for (int i = 0; i < kind.members; ++i) scoresHere.push_back(TakeFrom(scores, kind.joinRequirement));
  std::ranges::sort(scoresHere, std::greater());
  for (int i = 0; i < kind.members; ++i) {
    const double score = scoresHere[static_cast<std::size_t>(i)];
    std::int64_t registered = TimeOfFirstStage(score, ChanceOf(clan, i), request.time);
    if (i == 0) {
      registered = std::min(registered, GameCore::DateUtils::AddDays(request.time, -kYoungest));
      created = registered + GameCore::DateUtils::SecondsInDay;
    }
    const std::int64_t earliest = std::max(created, registered);
    const double waited = i == 0 ? 0 : ChanceOf(clan, -i) * static_cast<double>(request.time - earliest);
    settlers.push_back({.country = country,
                        .score = score,
                        .since = request.time,
                        .clanId = std::to_string(clan),
                        .role = static_cast<int>(RoleOf(i, kind.members)),
                        .registered = registered,
                        .joined = earliest + static_cast<std::int64_t>(waited)});
  }
  const auto& [title, description] = WordsFor(clan, country);
  request.database.Rows(kAddClan, {clan, TagOf(clan), title, Engine::ToLower(title), description,
                                   PictureOf(clan), country, kind.isPublic, kind.joinRequirement, created});
}

// When all titles are taken, clans begin to share them.
const ResidentPlan::ClanWords& Settlement::WordsFor(std::int64_t clan, const std::string& country) {
  const auto& words = plan.LanguageOf(country).clans;
  for (const ResidentPlan::ClanWords& free : words) {
    if (titles.insert(free.title).second) return free;
  }
  return words[static_cast<std::size_t>(clan) % words.size()];
}

}  // namespace

std::vector<std::string> Settle(const Request& request, const ResidentPlan& plan,
                                const std::vector<Settler>& settlers) {
  std::int64_t number = request.database.Row("SELECT count(*) AS count FROM residents")["count"].ToInt64();
  std::vector<std::string> ids;
  Database& database = request.database;
  for (const Settler& settler : settlers) {
    const std::string& id = ids.emplace_back(std::to_string(kFirstId + number));
    const std::string nick = NameOf(plan.LanguageOf(settler.country), static_cast<std::size_t>(number));
    database.Rows(kAddPlayer, {id, settler.registered, nick, settler.country, PictureOf(number)});
    database.Rows(kAddKey, {id});
    database.Rows(kAddResident, {id, settler.registered, settler.since, settler.score});
    database.Rows(kAddClanUser, {id, settler.clanId, settler.role, settler.joined});
    ++number;
  }
  return ids;
}

void AddResidentClans(const Request& request, const ResidentPlan& plan) {
  const std::vector<Json> missing = request.database.Rows(kNewCountries);
  if (missing.empty()) return;
  Settlement settlement(request, plan);
  for (const Json& row : missing) {
    const std::string country = row["country"].ToString();
    if (country.empty()) {
      settlement.Add(plan.world, plan.countries);
    } else {
      settlement.Add(plan.country, {country});
    }
    request.database.Rows("INSERT INTO resident_countries VALUES (?)", {country});
  }
  Settle(request, plan, settlement.Settlers());
}

}  // namespace Quenvale::HomeServer
