// What goes on in the clans of players: residents come, answer who asks to join, and talk. Each event has a
// time of its own, whenever somebody looks.

#include <algorithm>
#include <cmath>
#include <utility>

#include "clans/service/members/ClanRole.h"
#include "libs/text/DateUtils.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/ResidentPlan.h"

namespace Quenvale::HomeServer {
namespace {

using Clans::ClanRole;
using Engine::Json;
namespace DateUtils = GameCore::DateUtils;

constexpr int kMinute = 60;
constexpr std::int64_t kMemory = std::int64_t{DateUtils::DaysInMonth} * DateUtils::SecondsInDay;  // of a feed

// Clans with players in them, and the one that is asked about.
constexpr std::string_view kLivelyClans = R"(
  SELECT clans.id, country, is_public, join_requirement, created, time AS told, player_id AS leader,
    player_id IN (SELECT player_id FROM residents) AS is_led_by_resident
  FROM clans JOIN clan_users ON clan_users.clan_id = clans.id AND role = 3
  LEFT JOIN clan_lives ON clan_lives.clan_id = clans.id
  WHERE NOT is_deleted AND coalesce(time, 0) < ?1 AND (clans.id = ?2 OR clans.id IN (
    SELECT clan_id FROM clan_users WHERE player_id NOT IN (SELECT player_id FROM residents))))";

constexpr std::string_view kMembers = R"(
  SELECT player_id, date_clan_join, role, player_id IN (SELECT player_id FROM residents) AS is_resident
  FROM clan_users WHERE clan_id = ? ORDER BY date_clan_join, player_id)";

constexpr std::string_view kLatestMessages = R"(
  SELECT date, player_id IN (SELECT player_id FROM residents) AS is_residents FROM clan_feed
  WHERE clan_id = ? AND type = ? AND date > ? ORDER BY id)";

// Whoever comes or speaks is there at that time.
constexpr std::string_view kVisitOfSpeakers = R"(
  INSERT INTO visits SELECT player_id, max(date) FROM clan_feed JOIN residents USING (player_id)
  WHERE clan_id = ? GROUP BY player_id
  ON CONFLICT DO UPDATE SET time = max(time, excluded.time))";

// What happens in one clan between two looks.
class ClanLife {
 public:
  ClanLife(const Request& request, const ResidentPlan& plan, const Json& clan)
      : request(request),
        language(plan.LanguageOf(clan["country"].ToString())),
        plan(plan),
        clan(clan),
        id(clan["id"].ToString()),
        number(clan["id"].ToInt64()),
        isLedByResident(clan["is_led_by_resident"].ToInt() != 0),
        told(clan["told"].ToInt64(clan["created"].ToInt64())) {}

  void GoOn();

 private:
  struct Event {
    std::int64_t time;
    FeedEntry entry;
  };

  bool IsDue(std::int64_t time) const { return time > told && time <= request.time; }
  Request At(std::int64_t time) const { return {request.call, time, request.database, request.setup}; }

  void AnswerRequests();
  void Welcome();
  void Come();
  void Talk();
  void Reply();
  void Say(std::int64_t time, const std::vector<std::string>& lines, std::int64_t which);

  const Request& request;
  const ResidentPlan::Language& language;
  const ResidentPlan& plan;
  const Json& clan;
  const std::string id;
  const std::int64_t number;
  const bool isLedByResident;
  const std::int64_t told;  // until when all has been told
  std::vector<Json> members;
  std::vector<Event> events;
};

void ClanLife::GoOn() {
  if (isLedByResident) {
    AnswerRequests();
  } else {
    Come();
  }
  members = request.database.Rows(kMembers, {id});
  Welcome();
  Talk();
  Reply();
  std::ranges::stable_sort(events, {}, &Event::time);
  for (const auto& [time, entry] : events) {
    if (time > request.time - kMemory) Write(At(time), entry);
  }
  request.database.Rows(kVisitOfSpeakers, {id});
  request.database.Rows("INSERT OR REPLACE INTO clan_lives VALUES (?, ?)", {id, request.time});
}

void ClanLife::AnswerRequests() {
  constexpr int kThinks = 2 * kMinute;
  for (const Json& row : request.database.Rows(
           "SELECT player_id, date_clan_join + ?2 AS answered FROM clan_users "
           "WHERE clan_id = ?1 AND role = 0 AND answered <= ?3 ORDER BY answered, player_id",
           {id, kThinks, request.time})) {
    const Request then = At(row["answered"].ToInt64());
    const std::string player = row["player_id"].ToString();
    if (!HasPlace(then, id)) {
      Leave(then, {player, id}, Clans::UserStatus::Kicked);
      continue;
    }
    Enter(then, {player, id, ClanRole::Member});
    events.push_back({then.time, {id, FeedEntry::Type::UserAccepted, player, clan["leader"].ToString()}});
  }
}

// The first comes soon, then up to three a day, until the clan is half full.
void ClanLife::Come() {
  constexpr int kADay = 3;
  constexpr int kPart = DateUtils::SecondsInDay / kADay;
  const std::int64_t created = clan["created"].ToInt64();
  const auto first = created + static_cast<std::int64_t>((3 + 6 * ChanceOf(number, created)) * kMinute);
  std::vector<std::int64_t> times;
  if (IsDue(first)) times.push_back(first);
  for (std::int64_t part = told / kPart; part <= request.time / kPart; ++part) {
    const std::int64_t time = part * kPart + static_cast<std::int64_t>(ChanceOf(number, part) * kPart);
    if (IsDue(time) && time > first) times.push_back(time);
  }
  const std::int64_t there =
      request.database.Row("SELECT count(*) AS count FROM clan_users WHERE clan_id = ?", {id})["count"]
          .ToInt64();
  const auto free = static_cast<std::size_t>(std::max<std::int64_t>(kClanCapacity / 2 - there, 0));
  if (times.size() > free) times.resize(free);
  if (times.empty()) return;

  const bool isOpen = clan["is_public"].ToInt() != 0;
  const double lowest = std::max(kLowestScore, clan["join_requirement"].ToDouble());
  std::vector<Settler> settlers;
  for (const std::int64_t time : times) {
    Settler settler{.country = clan["country"].ToString(),
                    .since = time,
                    .clanId = id,
                    .role = isOpen ? 1 : 0,
                    .joined = time};
    settler.score = std::round(lowest * std::pow(kHighestScore / lowest, ChanceOf(number, -time)));
    settler.registered = TimeOfFirstStage(settler.score, ChanceOf(time, number), time);
    settlers.push_back(settler);
  }
  const std::vector<std::string> ids = Settle(request, plan, settlers);
  for (std::size_t i = 0; i < times.size(); ++i) {
    const auto type = isOpen ? FeedEntry::Type::JoinConfirmed : FeedEntry::Type::JoinRequest;
    events.push_back({times[i], {id, type, ids[i]}});
  }
}

// Players who come are greeted. To the residents' own clans, all have come before anybody looked.
void ClanLife::Welcome() {
  for (const Json& member : members) {
    const std::int64_t joined = member["date_clan_join"].ToInt64();
    const bool isResident = member["is_resident"].ToInt() != 0;
    const auto role = static_cast<ClanRole>(member["role"].ToInt());
    if (isResident && isLedByResident && role == ClanRole::Member && IsDue(joined)) {
      events.push_back({joined, {id, FeedEntry::Type::JoinConfirmed, member["player_id"].ToString()}});
    }
    if (isResident || role == ClanRole::None || role == ClanRole::Administrator) continue;
    const std::int64_t time = joined + 40 + static_cast<std::int64_t>(80 * ChanceOf(number, joined));
    if (IsDue(time)) Say(time, language.welcomes, time);
  }
}

// Three or four lines a day, in the order of the file: so none comes twice within a week.
void ClanLife::Talk() {
  constexpr int kMost = 5;
  constexpr int kPart = DateUtils::SecondsInDay / kMost;
  for (std::int64_t part = std::max(told, request.time - kMemory) / kPart; part <= request.time / kPart;
       ++part) {
    const double chance = ChanceOf(-number, part);
    if (chance > 0.7) continue;
    const std::int64_t time = part * kPart + static_cast<std::int64_t>(chance / 0.7 * kPart);
    if (IsDue(time)) Say(time, language.talk, part + number * 7);
  }
}

// Somebody says a word to what a player has written, unless somebody has spoken since then anyway.
void ClanLife::Reply() {
  constexpr int kSlowest = 4 * kMinute;
  std::vector<std::int64_t> spoken;  // when a resident has
  for (const auto& [time, entry] : events) {
    if (entry.type == FeedEntry::Type::Message) spoken.push_back(time);
  }
  std::vector<std::pair<std::int64_t, std::int64_t>> replies;  // when, and to what
  for (const Json& message :
       request.database.Rows(kLatestMessages, {id, static_cast<int>(FeedEntry::Type::Message),
                                               std::max(told, request.time - kMemory) - kSlowest})) {
    const std::int64_t written = message["date"].ToInt64();
    if (message["is_residents"].ToInt() != 0) {
      spoken.push_back(written);
      continue;
    }
    const double delay = std::lerp(kMinute, kSlowest, ChanceOf(number, written));
    replies.emplace_back(written + static_cast<std::int64_t>(delay), written);
  }
  std::ranges::sort(replies);
  for (const auto& [time, written] : replies) {
    const auto isSince = [&](std::int64_t said) { return said > written && said <= time; };
    if (!IsDue(time) || std::ranges::any_of(spoken, isSince)) continue;
    Say(time, language.replies, time);
    spoken.push_back(time);
  }
}

// Whoever of the residents is a member by then.
void ClanLife::Say(std::int64_t time, const std::vector<std::string>& lines, std::int64_t which) {
  std::vector<std::string> speakers;
  for (const Json& member : members) {
    const bool isThere = member["role"].ToInt() > 0 && member["date_clan_join"].ToInt64() <= time;
    if (isThere && member["is_resident"].ToInt() != 0) speakers.push_back(member["player_id"].ToString());
  }
  if (speakers.empty() || lines.empty()) return;
  const auto speaker =
      static_cast<std::size_t>(ChanceOf(time, number) * static_cast<double>(speakers.size()));
  FeedEntry entry{id, FeedEntry::Type::Message, speakers[speaker]};
  entry.info.Set("message", lines[static_cast<std::size_t>(which) % lines.size()]);
  events.push_back({time, std::move(entry)});
}

}  // namespace

void LetClansLive(const Request& request, const ResidentPlan& plan) {
  for (const Json& clan : request.database.Rows(kLivelyClans, {request.time, request["clan_id"]})) {
    ClanLife(request, plan, clan).GoOn();
  }
}

}  // namespace Quenvale::HomeServer
