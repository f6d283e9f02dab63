// What residents (Residents.h) answer to players, and what they say in the chat of all players. On most days,
// one resident of each country writes there, sometimes to advertise his clan.

#include <algorithm>

#include "clans/service/feed/GlobalChatFeed.h"
#include "libs/text/DateUtils.h"
#include "server/Module.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/ResidentPlan.h"
#include "server/clans/SaidLines.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;

// world_talks: the time up to which a country's talk is written.
constexpr const char* kTalkTables =
    "CREATE TABLE IF NOT EXISTS world_talks (country TEXT PRIMARY KEY, time INTEGER NOT NULL) WITHOUT ROWID;";

const Module residentTalk("/clans", kTalkTables, {});

constexpr std::string_view kTalkingCountries = R"(
  SELECT country, coalesce(time, 0) AS told
  FROM (SELECT value AS country FROM json_each(?)
    UNION SELECT country FROM resident_countries WHERE country != '')
  LEFT JOIN world_talks USING (country) ORDER BY country)";

// Only residents whose clans aren't full, since players may want to join them.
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
  struct Talk {
    std::int64_t time;
    std::string country;
    Json speaker;
    bool isForClan;
    double chance;  // decides which line is said
  };

  std::int64_t NumberOf(const std::string& country) const;
  void TalkIn(const std::string& country, std::int64_t told);
  void ChooseSpeaker(const std::string& country, std::int64_t time, std::int64_t part);
  void Say(const Talk& talk, SaidLines& said) const;

  const Request& request;
  const ResidentPlan& plan;
  std::int64_t countryNumber = 0;
  std::vector<Json> speakers;  // of the present country
  std::vector<Talk> talks;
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
  if (talks.empty()) return;
  std::ranges::stable_sort(talks, {}, &Talk::time);
  SaidLines said(request, kWorldChat);
  for (const Talk& talk : talks) Say(talk, said);
  for (const Json& row : rows) request.database.Rows(kNoteAsTold, {row["country"], request.time});
  NoteVisitsOfSpeakers(request, kWorldChat);
}

// Each country has a number of its own, even if the plan doesn't list it.
std::int64_t WorldTalk::NumberOf(const std::string& country) const {
  const auto place = std::ranges::find(plan.countries, country) - plan.countries.begin();
  return place < std::ssize(plan.countries) ? place : place + country.front() * 32 + country.back();
}

void WorldTalk::TalkIn(const std::string& country, std::int64_t told) {
  constexpr int kPart = GameCore::DateUtils::SecondsInDay * 4 / 3;
  const std::int64_t first = std::max(told, request.time - kFeedMemory);
  for (std::int64_t part = first / kPart; part <= request.time / kPart; ++part) {
    const std::int64_t time = part * kPart + static_cast<std::int64_t>(ChanceOf(countryNumber, part) * kPart);
    if (time > first && time <= request.time) ChooseSpeaker(country, time, part);
  }
}

void WorldTalk::ChooseSpeaker(const std::string& country, std::int64_t time, std::int64_t part) {
  constexpr double kHowOftenForClan = 0.2;
  if (speakers.empty()) speakers = request.database.Rows(kSpeakersOf, {country, kClanCapacity});
  const auto isThere = [&](const Json& speaker) { return speaker["date_clan_join"].ToInt64() <= time; };
  const auto there = std::ranges::count_if(speakers, isThere);
  if (there == 0) return;
  auto chosen = static_cast<std::int64_t>(ChanceOf(time, countryNumber) * static_cast<double>(there));
  const auto speaker = std::ranges::find_if(
      speakers, [&](const Json& candidate) { return isThere(candidate) && chosen-- == 0; });
  talks.push_back({time, country, *speaker, ChanceOf(part, countryNumber) < kHowOftenForClan,
                   ChanceOf(-part, countryNumber)});
}

void WorldTalk::Say(const Talk& talk, SaidLines& said) const {
  const ResidentPlan::Language& language = plan.LanguageOf(talk.country);
  const auto& lines = talk.isForClan ? language.adverts : language.worldTalk;
  using enum Clans::GlobalChatFeedItemType;
  FeedEntry entry =
      WorldEntry(talk.isForClan ? ClanMessage : GlobalMessage, talk.speaker["player_id"].ToString(),
                 talk.country, lines[said.Choose(lines, talk.time, talk.chance)]);
  if (talk.isForClan) entry.info.Set("clan_id", talk.speaker["clan_id"].ToString());
  Write({request.call, talk.time, request.database, request.setup}, entry);
}

// The words in small letters, with a space before and after each.
std::string WordsOf(const std::string& message) {
  constexpr std::string_view kSigns = " \t\n.,:;!?()\"'-";
  const std::string text = Engine::ToLower(message);
  std::string words = " ";
  for (std::size_t start = text.find_first_not_of(kSigns); start != std::string::npos;) {
    const std::size_t end = std::min(text.find_first_of(kSigns, start), text.size());
    words += text.substr(start, end - start) + " ";
    start = text.find_first_not_of(kSigns, end);
  }
  return words;
}

}  // namespace

const std::vector<std::string>* FindAnswers(const ResidentPlan::Language& language,
                                            const std::string& message) {
  const std::string words = WordsOf(message);
  const auto isFirst = [&](const std::string& word) { return words.starts_with(" " + word + " "); };
  const bool isQuestion =
      message.find('?') != std::string::npos || std::ranges::any_of(language.questionWords, isFirst);
  const auto isThere = [&](std::string_view wanted) {
    if (wanted.ends_with('?')) {
      wanted.remove_suffix(1);
      if (!isQuestion || wanted.empty()) return isQuestion;
    }
    const bool isBeginning = wanted.ends_with('*');
    if (isBeginning) wanted.remove_suffix(1);
    return words.find(" " + std::string(wanted) + (isBeginning ? "" : " ")) != std::string::npos;
  };
  for (const ResidentPlan::Answer& answer : language.answers) {
    if (std::ranges::any_of(answer.words, isThere)) return &answer.lines;
  }
  return nullptr;
}

void LetResidentsTalk(const Request& request, const ResidentPlan& plan) {
  WorldTalk(request, plan).GoOn();
}

}  // namespace Quenvale::HomeServer
