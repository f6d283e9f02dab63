#include "server/clans/ClanRecords.h"

#include "server/clans/ClanMembers.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

// The wanted clans in their order. Counting places is slow, so kClanRecords does it only for these.
constexpr std::string_view kWantedClans = R"(
  WITH wanted AS MATERIALIZED (
    SELECT id, score, row_number() OVER () AS turn FROM (
      SELECT clans.id, coalesce(score, 0) AS score
      FROM clans LEFT JOIN clan_standings ON clan_id = clans.id AND top = 'all_time' AND day = 0 )";
constexpr std::string_view kClanRecords = R"(
    ))
  SELECT clans.id, title, description, amount_users, iif(is_public, 'true', 'false') AS is_public, own.score,
    iif(is_deleted, 0, (
      SELECT count(*) FROM clan_standings AS rival
      WHERE top = 'all_time' AND day = 0
      AND rival.score >= own.score AND (rival.score > own.score OR clan_id <= own.id))) AS place,
    old_place,
    iif(is_deleted, 0, (
      SELECT count(*) FROM clans AS neighbour CROSS JOIN clan_standings AS rival
      WHERE neighbour.country = clans.country AND clan_id = neighbour.id AND top = 'all_time' AND day = 0
      AND rival.score >= own.score AND (rival.score > own.score OR clan_id <= own.id))) AS local_place,
    created, join_requirement, country, tag, is_deleted, icon
  FROM wanted AS own JOIN clans ON clans.id = own.id ORDER BY turn)";

// Any number of players can ask to join, and everybody who looks at the clan loads them. So an answer has
// room for a full clan and a hundred applicants. Those who have waited longest come first: a rejected player
// who asks again goes to the end.
constexpr int kMostUsers = kClanCapacity + 100;

constexpr std::string_view kUserRecords = R"(
  SELECT player_id, clan_id, role, coalesce(min(visits.time, ?3), players.time) AS last_online_date,
    date_clan_join, players.score, accept_pushes, group_id AS battle_id, start AS battle_start_score,
    battle_members.score AS battle_score
  FROM clan_users JOIN players USING (player_id) LEFT JOIN visits USING (player_id)
    LEFT JOIN battle_members USING (player_id, clan_id)
  WHERE clan_id = ?1 AND player_id = coalesce(?2, player_id)
  ORDER BY role > 0 DESC, iif(role > 0, 0, date_clan_join), players.score DESC, player_id LIMIT ?4)";

template <class Record>
std::vector<std::shared_ptr<Record>> ReadRows(const std::vector<Engine::Json>& rows) {
  std::vector<std::shared_ptr<Record>> records;
  for (const Engine::Json& row : rows) {
    records.push_back(std::make_shared<Record>());
    Engine::ReadTolerantly(row, *records.back());
  }
  return records;
}

}  // namespace

// Each id has a tag of its own, and the next id's tag looks quite different.
std::string TagOf(std::int64_t clanId) {
  constexpr std::string_view kSigns = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";  // no two look alike
  constexpr std::uint32_t kMix = 0x2C9277B5;  // odd, so that the first 32^6 ids all get different tags
  std::uint32_t rest = static_cast<std::uint32_t>(clanId) * kMix;
  std::string tag;
  for (int i = 0; i < 6; ++i, rest /= kSigns.size()) tag += kSigns[rest % kSigns.size()];
  return tag;
}

std::string FoundClan(const Request& request, const Clans::ClanEdit& edit) {
  Database& database = request.database;
  const Engine::Json id = database.Row(
      "INSERT INTO clans (title, search, description, icon, country, is_public, join_requirement, created) "
      "VALUES (?, ?, ?, ?, ?, ?, ?, ?) RETURNING id",
      {edit.Title, Engine::ToLower(edit.Title), edit.Description.value_or(""), edit.Icon->ToJson(),
       edit.Country, edit.IsPublic, edit.JoinRequirement, request.time})["id"];
  database.Rows("UPDATE clans SET tag = ? WHERE id = ?", {TagOf(id.ToInt64()), id});
  Enter(request, {edit.adminId, id.ToString(), Clans::ClanRole::Administrator});
  return id.ToString();
}

Clans::ClanList FindClans(const Request& request, std::string_view which, Database::Values values) {
  std::string statement(kWantedClans);
  statement.append(which).append(kClanRecords);
  auto clans = ReadRows<Clans::Clan>(request.database.Rows(statement, values));
  for (const auto& clan : clans) clan->Capacity = kClanCapacity;
  return clans;
}

std::shared_ptr<Clans::Clan> FindClan(const Request& request, const std::string& clanId) {
  const Clans::ClanList found = FindClans(request, "WHERE clans.id = ?", {clanId});
  return found.empty() ? nullptr : found.front();
}

Clans::ClanUserList UsersOf(const Request& request, const std::string& clanId, const Engine::Json& playerId) {
  return ReadRows<Clans::ClanUser>(
      request.database.Rows(kUserRecords, {clanId, playerId, request.time, kMostUsers}));
}

}  // namespace Quenvale::HomeServer
