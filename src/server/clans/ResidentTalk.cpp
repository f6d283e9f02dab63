// What residents say to the whole world: in each country about twice a day, and sometimes for their clan.

#include <algorithm>

#include "clans/service/feed/GlobalChatFeed.h"
#include "libs/text/DateUtils.h"
#include "server/Module.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/ResidentPlan.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;

// Until when the talk of a country has been told.
constexpr const char* kTalkTables =
    "CREATE TABLE IF NOT EXISTS world_talks (country TEXT PRIMARY KEY, time INTEGER NOT NULL) WITHOUT ROWID;";

const Module residentTalk("/clans", kTalkTables, {});

constexpr std::string_view kTalkingCountries = R"(
  SELECT country, coalesce(time, 0) AS told
  FROM (SELECT value AS country FROM json_each(?)
    UNION SELECT country FROM resident_countries WHERE country != '')
  LEFT JOIN world_talks USING (country) ORDER BY country)";

// Those whose clans have room for whoever follows them.
constexpr std::string_view kSpeakersOf = R"(
  SELECT player_id, clan_id, date_clan_join FROM residents JOIN players USING (player_id)
  JOIN clan_users AS speaker USING (player_id)
  WHERE players.country = ? AND role > 0 AND ? > (
    SELECT count(*) FROM clan_users WHERE clan_id = speaker.clan_id AND role > 0)
  ORDER BY player_id)";

constexpr std::string_view kNoteAsTold = "INSERT OR REPLACE INTO world_talks VALUES (?, ?)";

class WorldTalk {
 public:
  WorldTalk(const Request& request, const ResidentPlan& plan) : request(request), plan(plan) {}

  void GoOn();

 private:
  std::int64_t NumberOf(const std::string& country) const;
  void TalkIn(const std::string& country, std::int64_t told);
  void Say(const std::string& country, std::int64_t time, std::int64_t part);

  const Request& request;
  const ResidentPlan& plan;
  std::int64_t countryNumber = 0;
  std::vector<Json> speakers;  // of that country
  std::vector<DatedEntry> entries;
};

void WorldTalk::GoOn() {
  Json countries = Json::Array();
  for (const std::string& country : plan.countries) countries.Add(country);
  const std::vector<Json> rows = request.database.Rows(kTalkingCountries, {countries});
  for (const Json& row : rows) {
    const std::string country = row["country"].ToString();
    countryNumber = NumberOf(country);
    speakers.clear();
    TalkIn(country, row["told"].ToInt64());
  }
  if (entries.empty()) return;
  std::ranges::stable_sort(entries, {}, &DatedEntry::time);
  for (const auto& [time, entry] : entries)
    Write({request.call, time, request.database, request.setup}, entry);
  for (const Json& row : rows) request.database.Rows(kNoteAsTold, {row["country"], request.time});
  NoteVisitsOfSpeakers(request, kWorldChat);
}

// The same whichever others there are.
std::int64_t WorldTalk::NumberOf(const std::string& country) const {
  const auto place = std::ranges::find(plan.countries, country) - plan.countries.begin();
  return place < std::ssize(plan.countries) ? place : place + country.front() * 32 + country.back();
}

void WorldTalk::TalkIn(const std::string& country, std::int64_t told) {
  constexpr int kPart = GameCore::DateUtils::SecondsInDay / 2;
  const std::int64_t first = std::max(told, request.time - kFeedMemory);
  for (std::int64_t part = first / kPart; part <= request.time / kPart; ++part) {
    const std::int64_t time = part * kPart + static_cast<std::int64_t>(ChanceOf(countryNumber, part) * kPart);
    if (time > first && time <= request.time) Say(country, time, part);
  }
}

// Each country is at another place of the list, so that a line comes back to the world only after days.
void WorldTalk::Say(const std::string& country, std::int64_t time, std::int64_t part) {
  constexpr double kHowOftenForClan = 0.2;
  if (speakers.empty()) speakers = request.database.Rows(kSpeakersOf, {country, kClanCapacity});
  const auto isThere = [&](const Json& speaker) { return speaker["date_clan_join"].ToInt64() <= time; };
  const auto there = std::ranges::count_if(speakers, isThere);
  if (there == 0) return;
  auto chosen = static_cast<std::int64_t>(ChanceOf(time, countryNumber) * static_cast<double>(there));
  const auto speaker = std::ranges::find_if(
      speakers, [&](const Json& candidate) { return isThere(candidate) && chosen-- == 0; });

  const ResidentPlan::Language& language = plan.LanguageOf(country);
  const bool isForClan = ChanceOf(part, countryNumber) < kHowOftenForClan;
  const auto& lines = isForClan ? language.adverts : language.worldTalk;
  const auto size = static_cast<std::int64_t>(lines.size());
  const std::int64_t start = countryNumber * size / static_cast<std::int64_t>(plan.countries.size());
  using enum Clans::GlobalChatFeedItemType;
  FeedEntry entry = WorldEntry(isForClan ? ClanMessage : GlobalMessage, (*speaker)["player_id"].ToString(),
                               country, LineOf(lines, start + part));
  if (isForClan) entry.info.Set("clan_id", (*speaker)["clan_id"].ToString());
  entries.push_back({time, std::move(entry)});
}

}  // namespace

void LetResidentsTalk(const Request& request, const ResidentPlan& plan) {
  WorldTalk(request, plan).GoOn();
}

}  // namespace Quenvale::HomeServer
