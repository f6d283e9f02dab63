#include "server/clans/ClanRecords.h"

#include "server/clans/ClanMembers.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

constexpr std::string_view kClanRecords = R"(
  WITH places AS (
    SELECT id, coalesce(score, 0) AS score,
      row_number() OVER (ORDER BY coalesce(score, 0) DESC, id) AS place,
      row_number() OVER (PARTITION BY country ORDER BY coalesce(score, 0) DESC, id) AS local_place
    FROM clans LEFT JOIN clan_standings ON clan_id = id AND top = 'all_time' AND day = 0
    WHERE NOT is_deleted)
  SELECT clans.id, title, description, amount_users, iif(is_public, 'true', 'false') AS is_public, score, place,
    old_place, local_place, created, join_requirement, country, tag, is_deleted, icon
  FROM clans LEFT JOIN places ON places.id = clans.id )";

constexpr std::string_view kUserRecords = R"(
  SELECT player_id, clan_id, role, coalesce(visits.time, players.time) AS last_online_date, date_clan_join,
    score, accept_pushes
  FROM clan_users JOIN players USING (player_id) LEFT JOIN visits USING (player_id)
  WHERE clan_id = ?1 AND player_id = coalesce(?2, player_id) ORDER BY score DESC, player_id)";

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

// Each id has one of its own, and the next looks quite different.
std::string TagOf(std::int64_t clanId) {
  constexpr std::string_view kSigns = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";  // no two look alike
  constexpr std::uint32_t kMix = 0x2C9277B5;  // odd: so none meets another below 32 to the sixth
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
  auto clans =
      ReadRows<Clans::Clan>(request.database.Rows(std::string(kClanRecords) + std::string(which), values));
  for (const auto& clan : clans) clan->Capacity = kClanCapacity;
  return clans;
}

std::shared_ptr<Clans::Clan> FindClan(const Request& request, const std::string& clanId) {
  const Clans::ClanList found = FindClans(request, "WHERE clans.id = ?", {clanId});
  return found.empty() ? nullptr : found.front();
}

Clans::ClanUserList UsersOf(const Request& request, const std::string& clanId, const Engine::Json& playerId) {
  return ReadRows<Clans::ClanUser>(request.database.Rows(kUserRecords, {clanId, playerId}));
}

}  // namespace Quenvale::HomeServer
