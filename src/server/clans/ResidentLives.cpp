// What residents do in clans: they join, answer requests to join, and talk. It is worked out when somebody
// looks, but each event has its own time.

#include <algorithm>
#include <cmath>
#include <utility>

#include "clans/service/members/ClanRole.h"
#include "libs/text/DateUtils.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/ResidentPlan.h"
#include "server/clans/SaidLines.h"

namespace Quenvale::HomeServer {
namespace {

using Clans::ClanRole;
using Engine::Json;
namespace DateUtils = GameCore::DateUtils;

constexpr int kMinute = 60;

// Clans with players in them, and the clan ?2 that the request names: a player may be joining it.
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
  SELECT date, info->>'message' AS text, player_id IN (SELECT player_id FROM residents) AS is_residents
  FROM clan_feed
  WHERE clan_id = ? AND type = ? AND date > ? ORDER BY id)";

// A resident was in the game whenever he joined a clan or wrote something.
constexpr std::string_view kVisitOfSpeakers = R"(
  INSERT INTO visits SELECT player_id, max(date) FROM clan_feed JOIN residents USING (player_id)
  WHERE clan_id = ? GROUP BY player_id
  ON CONFLICT DO UPDATE SET time = max(time, excluded.time))";

constexpr std::string_view kSpokenLine = R"(
  SELECT id, player_id, info->>'message' AS message FROM clan_feed
  WHERE clan_id = ? AND date = ? AND player_id IN (SELECT player_id FROM residents) ORDER BY id DESC LIMIT 1)";

// What has happened in one clan since somebody last looked.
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
        told(clan["told"].ToInt64(clan["created"].ToInt64())),
        said(request, id) {}

  void GoOn();

 private:
  struct Event {
    std::int64_t time;
    FeedEntry entry;
    std::int64_t answered = 0;  // the time of the line that this event answers, or 0
  };

  bool IsDue(std::int64_t time) const { return time > told && time <= request.time; }
  Request At(std::int64_t time) const { return {request.call, time, request.database, request.setup}; }

  void Pin();
  void AnswerRequests();
  std::vector<std::int64_t> TimesOfNewcomers() const;
  void Come();
  void Welcome();
  void Talk();
  void SendStickers();
  void Reply();
  void Say(std::int64_t time, const std::string& line) { Converse(time, {line}); }
  void Converse(std::int64_t start, const std::vector<std::string>& lines);
  std::vector<std::string> ResidentsAt(std::int64_t time) const;
  void Tell(Event event);

  const Request& request;
  const ResidentPlan::Language& language;
  const ResidentPlan& plan;
  const Json& clan;
  const std::string id;
  const std::int64_t number;
  const bool isLedByResident;
  const std::int64_t told;  // everything up to this time is in the feed
  SaidLines said;
  std::vector<Json> members;
  std::vector<Event> events;
};

void ClanLife::GoOn() {
  if (isLedByResident) {
    if (clan["told"].IsNull()) Pin();
    AnswerRequests();
  } else {
    Come();
  }
  members = request.database.Rows(kMembers, {id});
  for (auto& [time, entry] : TakeNewLeaders(request, id)) events.push_back({time, std::move(entry)});
  Welcome();
  Talk();
  SendStickers();
  Reply();
  std::ranges::stable_sort(events, {}, &Event::time);
  for (const Event& event : events) {
    if (event.time > request.time - kFeedMemory) Tell(event);
  }
  NoteVisitsOfSpeakers(request, id);
  request.database.Rows("INSERT OR REPLACE INTO clan_lives VALUES (?, ?)", {id, request.time});
}

// Writes a message by the leader as the feed's oldest entry.
void ClanLife::Pin() {
  FeedEntry entry{id, FeedEntry::Type::Message, clan["leader"].ToString()};
  entry.info.Set("message", language.pinned[said.Choose(language.pinned, request.time, ChanceOf(number, 0))]);
  request.database.Rows("UPDATE clans SET pinned = ?2 WHERE id = ?1", {id, Write(At(told), entry)});
}

void ClanLife::Tell(Event event) {
  const Json line = event.answered == 0 ? Json() : request.database.Row(kSpokenLine, {id, event.answered});
  if (!line.IsMissing()) {
    event.entry.info.Set("mentioned_player_id", line["player_id"]);
    event.entry.info.Set("mentioned_message", line["message"]);
    event.entry.answered = line["id"];
  }
  Write(At(event.time), event.entry);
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

// The first newcomer comes minutes after the clan's founding, then up to three a day until it is half full.
// Some clans require a higher score than any newcomer has.
std::vector<std::int64_t> ClanLife::TimesOfNewcomers() const {
  constexpr int kPart = DateUtils::SecondsInDay / 3;
  if (!(clan["join_requirement"].ToDouble() < kHighestScore)) return {};
  const std::int64_t created = clan["created"].ToInt64();
  const auto first = created + static_cast<std::int64_t>((3 + 6 * ChanceOf(number, created)) * kMinute);
  std::vector<std::int64_t> times;
  std::size_t there = request.database.Rows(kMembers, {id}).size();
  const auto come = [&](std::int64_t time) {
    if (!IsDue(time) || there >= kClanCapacity / 2) return;
    times.push_back(time);
    ++there;
  };
  come(first);
  for (std::int64_t part = told / kPart; part <= request.time / kPart && there < kClanCapacity / 2; ++part) {
    const std::int64_t time = part * kPart + static_cast<std::int64_t>(ChanceOf(number, part) * kPart);
    if (time > first) come(time);
  }
  return times;
}

// If the clan isn't public, residents ask to join it, as players do.
void ClanLife::Come() {
  const std::vector<std::int64_t> times = TimesOfNewcomers();
  const bool isOpen = clan["is_public"].ToInt() != 0;
  const double lowest = std::max(kLowestScore, clan["join_requirement"].ToDouble());
  std::vector<Settler> settlers;
  for (const std::int64_t time : times) {
    const double score = std::round(lowest * std::pow(kHighestScore / lowest, ChanceOf(number, -time)));
    settlers.push_back({.country = clan["country"].ToString(),
                        .score = score,
                        .since = time,
                        .clanId = id,
                        .role = isOpen ? 1 : 0,
                        .registered = TimeOfFirstStage(score, ChanceOf(time, number), time),
                        .joined = time});
  }
  const std::vector<std::string> ids = Settle(request, plan, settlers);
  for (std::size_t i = 0; i < times.size(); ++i) {
    const auto type = isOpen ? FeedEntry::Type::JoinConfirmed : FeedEntry::Type::JoinRequest;
    events.push_back({times[i], {id, type, ids[i]}});
  }
}

// Greets players who have joined. In residents' own clans, also reports who joined before anybody looked.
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
    if (!IsDue(time)) continue;
    Say(time, language.welcomes[said.Choose(language.welcomes, time, ChanceOf(number, time))]);
  }
}

// Residents have three or four conversations a day.
void ClanLife::Talk() {
  constexpr int kMost = 5;
  constexpr int kPart = DateUtils::SecondsInDay / kMost;
  constexpr double kHowOften = 0.7;
  std::vector<std::string> openings;
  for (const auto& lines : language.talk) openings.push_back(lines.front());
  const std::int64_t first = std::max(told, request.time - kFeedMemory) / kPart - 1;
  for (std::int64_t part = first; part <= request.time / kPart; ++part) {
    const double chance = ChanceOf(-number, part);
    if (chance > kHowOften) continue;
    const std::int64_t start = part * kPart + static_cast<std::int64_t>(chance / kHowOften * kPart);
    // A conversation may have begun before the last look, and still go on.
    if (start <= told - DateUtils::SecondsInHour || ResidentsAt(start).empty()) continue;
    const std::size_t chosen =
        IsDue(start) ? said.Choose(openings, start, ChanceOf(part, number)) : said.SaidAt(openings, start);
    if (chosen < openings.size()) Converse(start, language.talk[chosen]);
  }
}

// On most days, one resident sends a sticker.
void ClanLife::SendStickers() {
  constexpr double kHowOften = 0.7;
  if (plan.stickers.empty()) return;
  const std::int64_t first = std::max(told, request.time - kFeedMemory) / DateUtils::SecondsInDay;
  for (std::int64_t day = first; day <= request.time / DateUtils::SecondsInDay; ++day) {
    const double chance = ChanceOf(-number, -day);
    const std::int64_t time = day * DateUtils::SecondsInDay +
                              static_cast<std::int64_t>(chance / kHowOften * DateUtils::SecondsInDay);
    const std::vector<std::string> senders = ResidentsAt(time);
    if (chance > kHowOften || !IsDue(time) || senders.empty()) continue;
    FeedEntry entry{id, FeedEntry::Type::StickerMessage, LineOf(senders, time)};
    entry.info.Set("sticker_id", LineOf(plan.stickers, day + number));
    events.push_back({time, std::move(entry)});
  }
}

// Residents reply to players. Without a fitting answer they say something general, unless a resident has
// spoken since then.
void ClanLife::Reply() {
  constexpr int kSlowest = 4 * kMinute;
  std::vector<std::int64_t> spoken;  // when residents have spoken
  for (const Event& event : events) {
    if (event.entry.type == FeedEntry::Type::Message) spoken.push_back(event.time);
  }
  struct Reply {
    std::int64_t time;
    std::int64_t written;
    const std::vector<std::string>* answers;
  };
  std::vector<Reply> replies;
  for (const Json& message :
       request.database.Rows(kLatestMessages, {id, static_cast<int>(FeedEntry::Type::Message),
                                               std::max(told, request.time - kFeedMemory) - kSlowest})) {
    const std::int64_t written = message["date"].ToInt64();
    if (message["is_residents"].ToInt() != 0) {
      spoken.push_back(written);
      continue;
    }
    const double delay = std::lerp(kMinute, kSlowest, ChanceOf(number, written));
    replies.push_back({written + static_cast<std::int64_t>(delay), written,
                       FindAnswers(language, message["text"].ToString())});
  }
  std::ranges::stable_sort(replies, {}, &Reply::time);
  for (const auto& [time, written, answers] : replies) {
    const auto isSince = [&](std::int64_t other) { return other > written && other <= time; };
    if (!IsDue(time) || (!answers && std::ranges::any_of(spoken, isSince))) continue;
    const std::vector<std::string>& lines = answers ? *answers : language.replies;
    Say(time, lines[said.Choose(lines, time, answers ? 0 : ChanceOf(time, number))]);
    spoken.push_back(time);
  }
}

// Each line is said by a different resident, minutes after the last one. Lines that are not due yet are left
// to a later call.
void ClanLife::Converse(std::int64_t start, const std::vector<std::string>& lines) {
  constexpr int kThinks = 7 * kMinute;
  const std::vector<std::string> speakers = ResidentsAt(start);
  const auto first = static_cast<std::size_t>(ChanceOf(start, number) * static_cast<double>(speakers.size()));
  for (std::size_t i = 0; i < std::min(lines.size(), speakers.size()); ++i) {
    const std::int64_t time = start + static_cast<std::int64_t>(i) * kThinks;
    if (!IsDue(time)) continue;
    FeedEntry entry{id, FeedEntry::Type::Message, speakers[(first + i) % speakers.size()]};
    entry.info.Set("message", lines[i]);
    events.push_back({time, std::move(entry), i == 0 ? 0 : start});
  }
}

std::vector<std::string> ClanLife::ResidentsAt(std::int64_t time) const {
  std::vector<std::string> there;
  for (const Json& member : members) {
    const bool isMember = member["role"].ToInt() > 0 && member["date_clan_join"].ToInt64() <= time;
    if (isMember && member["is_resident"].ToInt() != 0) there.push_back(member["player_id"].ToString());
  }
  return there;
}

// About as many lines as Talk writes, for a resident's clan that no player has joined yet.
constexpr std::string_view kUnheardLines = R"(
  SELECT (?2 - created) / 86400 * 4 AS count
  FROM clans JOIN clan_users ON clan_id = clans.id AND role = 3 JOIN residents USING (player_id)
  WHERE clans.id = ?1 AND clans.id NOT IN (SELECT clan_id FROM clan_lives))";

}  // namespace

void NoteVisitsOfSpeakers(const Request& request, const std::string& clanId) {
  request.database.Rows(kVisitOfSpeakers, {clanId});
}

std::int64_t CountUnheardLines(const Request& request, const std::string& clanId) {
  return request.database.Row(kUnheardLines, {clanId, request.time})["count"].ToInt64();
}

void LetClansLive(const Request& request, const ResidentPlan& plan) {
  for (const Json& clan : request.database.Rows(kLivelyClans, {request.time, request["clan_id"]})) {
    ClanLife(request, plan, clan).GoOn();
  }
}

}  // namespace Quenvale::HomeServer
