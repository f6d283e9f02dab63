// A clan's perks. All members gather spheres, spheres make points, and leaders spend points to raise perks.

#include "server/clans/ClanPerks.h"

#include <algorithm>
#include <limits>

#include "clans/service/clanserver/PerkCommands.h"
#include "server/clans/ClanCommand.h"
#include "server/clans/ClanFeed.h"
#include "server/clans/ClanParameters.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;
namespace PerkCommands = Clans::Commands;

constexpr std::int32_t kHighestPerkLevel = 10;

// Each level of a perk costs one point, so a clan's free points are all its points minus these levels.
//
// clan_spheres: all that members have gained for the clan.
// gatherers: the most spheres that a player has reported since he joined his clan.
// perk_resets: each player's last reset.
constexpr const char* kPerkTables = R"(
  CREATE TABLE IF NOT EXISTS clan_perks (clan_id INTEGER, perk_id INTEGER, level INTEGER NOT NULL,
    PRIMARY KEY (clan_id, perk_id)) WITHOUT ROWID;
  CREATE TABLE IF NOT EXISTS clan_spheres (clan_id INTEGER PRIMARY KEY, spheres INTEGER NOT NULL);
  CREATE TABLE IF NOT EXISTS gatherers (player_id TEXT PRIMARY KEY, clan_id INTEGER, date_clan_join INTEGER,
    spheres INTEGER NOT NULL);
  CREATE TABLE IF NOT EXISTS perk_resets (player_id TEXT PRIMARY KEY, reset_id TEXT NOT NULL);
)";

constexpr std::string_view kLastTold =
    "SELECT spheres FROM gatherers JOIN clan_users USING (player_id, clan_id, date_clan_join) "
    "WHERE player_id = ?";
constexpr std::string_view kTell =
    "INSERT OR REPLACE INTO gatherers SELECT player_id, clan_id, date_clan_join, ?2 FROM clan_users "
    "WHERE player_id = ?1";
constexpr std::string_view kAddSpheres =
    "INSERT INTO clan_spheres VALUES (?, ?) ON CONFLICT DO UPDATE SET spheres = spheres + excluded.spheres";
constexpr std::string_view kRaise =
    "INSERT INTO clan_perks VALUES (?, ?, 1) ON CONFLICT DO UPDATE SET level = level + 1 RETURNING level";

// Only the game knows how many spheres there are, but nobody can have more than this.
std::int64_t Believable(std::int64_t spheres) {
  return std::clamp<std::int64_t>(spheres, 0, 1'000'000'000);
}

std::string LastResetBy(const Request& request, const std::string& playerId) {
  return request.database.Row("SELECT reset_id FROM perk_resets WHERE player_id = ?", {playerId})["reset_id"]
      .ToString();
}

Clans::GetPerksAndSpheresAnswer NumbersOf(const Request& request, const std::string& clanId) {
  Clans::GetPerksAndSpheresAnswer numbers{.maxPerkLevel = kHighestPerkLevel};
  numbers.maxSpheresCount =
      ClanParametersOf(request).Of<Clans::PerksStorageConfig>("perks").defaultMaxSpheres;
  if (numbers.maxSpheresCount <= 0) return numbers;  // a game without perks
  const std::int64_t spheres =
      request.database.Row("SELECT spheres FROM clan_spheres WHERE clan_id = ?", {clanId})["spheres"]
          .ToInt64();
  std::int64_t points = spheres / numbers.maxSpheresCount;
  for (const auto& perk : PerksOf(request, clanId)) points -= perk.level;
  numbers.availablePerksCount = static_cast<std::int32_t>(
      std::clamp<std::int64_t>(points, 0, std::numeric_limits<std::int32_t>::max()));
  numbers.spheresCount = spheres % numbers.maxSpheresCount;
  return numbers;
}

Clans::GetPerksAndSpheresAnswer GetPerksAndSpheres(const PerkCommands::GetPerksAndSpheres& asked,
                                                   const Request& request) {
  const Membership member = MembershipOf(request, asked.PlayerId);
  if (!member.IsMember()) throw Refusal(ErrorCode::InNoClan, "The player is in no clan");
  Clans::GetPerksAndSpheresAnswer numbers = NumbersOf(request, member.clanId);
  numbers.resetId = LastResetBy(request, asked.PlayerId);
  return numbers;
}

// Accepts any id: only the game knows which perks exist.
Clans::LevelUpPerkAnswer LevelUpPerk(const PerkCommands::LevelUpPerk& asked, const Request& request) {
  const Membership member = MembershipOf(request, asked.PlayerId);
  if (!member.IsModerator()) throw Refusal(ErrorCode::PerkStays, "Only leaders raise perks");
  const Json raised = request.database.Row("SELECT level FROM clan_perks WHERE clan_id = ? AND perk_id = ?",
                                           {member.clanId, asked.PerkId});
  const std::int32_t level = raised["level"].ToInt();
  if (asked.Level && level >= *asked.Level) return {PerksOf(request, member.clanId)};
  if (level >= kHighestPerkLevel) throw Refusal(ErrorCode::PerkStays, "The perk is at its highest level");
  if (NumbersOf(request, member.clanId).availablePerksCount < 1) {
    throw Refusal(ErrorCode::PerkStays, "The clan has no points");
  }
  const Json next = request.database.Row(kRaise, {member.clanId, asked.PerkId})["level"];
  const Json info = Json::Object({{"perk_id", asked.PerkId},
                                  {"level", next},
                                  {"message", "💪"}});  // only shown when a member quotes this entry
  Write(request, {member.clanId, FeedEntry::Type::SpentPerk, member.playerId, "", info});
  return {PerksOf(request, member.clanId)};
}

bool ResetPerks(const PerkCommands::ResetPerks& asked, const Request& request) {
  const bool isRepeated = !asked.ResetId.empty() && asked.ResetId == LastResetBy(request, asked.PlayerId);
  if (isRepeated) return true;
  const Membership member = MembershipOf(request, asked.PlayerId);
  if (!member.IsModerator()) return false;
  const auto taken =
      request.database.Rows("DELETE FROM clan_perks WHERE clan_id = ? RETURNING level", {member.clanId});
  if (taken.empty()) return false;
  request.database.Rows("INSERT OR REPLACE INTO perk_resets VALUES (?, ?)", {asked.PlayerId, asked.ResetId});
  return true;
}

std::vector<Clans::PlayerPerkInfo> GetUserPerksInfo(const PerkCommands::GetUserPerksInfo& asked,
                                                    const Request& request) {
  std::vector<Clans::PlayerPerkInfo> players;
  for (const Json& member : request.database.Rows("SELECT player_id, clan_id FROM clan_users WHERE role > 0 "
                                                  "AND player_id IN (SELECT value FROM json_each(?))",
                                                  {Engine::ToJson(asked.PlayerIds)})) {
    players.push_back({member["player_id"].ToString(), PerksOf(request, member["clan_id"].ToString())});
  }
  return players;
}

const Module clanPerks("/clans", kPerkTables,
                       {clanCommand<GetPerksAndSpheres>, clanCommand<LevelUpPerk>, clanCommand<ResetPerks>,
                        clanCommand<GetUserPerksInfo>});

}  // namespace

std::vector<Clans::GamePerk> PerksOf(const Request& request, const std::string& clanId) {
  std::vector<Clans::GamePerk> perks;
  for (const Json& row : request.database.Rows(
           "SELECT perk_id, level FROM clan_perks WHERE clan_id = ? ORDER BY perk_id", {clanId})) {
    Engine::ReadTolerantly(row, perks.emplace_back());
  }
  return perks;
}

// An older save, with fewer spheres, changes nothing.
void CountSpheres(const Request& request, const Membership& member, std::int64_t told) {
  const Json last = request.database.Row(kLastTold, {member.playerId});
  const std::int64_t known = Believable(last["spheres"].ToInt64());
  const std::int64_t spheres = Believable(told);
  if (!last.IsMissing() && spheres <= known) return;
  request.database.Rows(kTell, {member.playerId, spheres});
  if (last.IsMissing()) return;

  const auto before = NumbersOf(request, member.clanId);
  request.database.Rows(kAddSpheres, {member.clanId, spheres - known});
  const auto after = NumbersOf(request, member.clanId);
  if (after.availablePerksCount <= before.availablePerksCount) return;
  Write(request, {member.clanId, FeedEntry::Type::SpendPerk, "", "",
                  Json::Object({{"points", after.availablePerksCount}})});
}

}  // namespace Quenvale::HomeServer
