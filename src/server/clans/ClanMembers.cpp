#include "server/clans/ClanMembers.h"

#include "server/clans/ClanScores.h"
#include "server/clans/SaidLines.h"

namespace Quenvale::HomeServer {
namespace {

constexpr std::string_view kEnterClan = R"(
  INSERT INTO clan_users (player_id, clan_id, role, date_clan_join, last_entry)
  VALUES (?1, ?2, ?3, ?4, (SELECT coalesce(max(id), 0) FROM clan_feed WHERE clan_id = ?2))
  ON CONFLICT DO UPDATE SET clan_id = excluded.clan_id, role = excluded.role,
    date_clan_join = excluded.date_clan_join, last_entry = excluded.last_entry)";

// `role` and the other values on the right are still the old ones.
constexpr std::string_view kLeaveClan = R"(
  UPDATE clan_users SET clan_id = NULL, role = 0, state = iif(role > 0, ?3, state),
    clan_title = iif(role > 0, (SELECT title FROM clans WHERE id = ?1), clan_title),
    clan_icon = iif(role > 0, (SELECT icon FROM clans WHERE id = ?1), clan_icon),
    kicked_by = iif(role > 0, ?4, kicked_by)
  WHERE clan_id = ?1 AND player_id = coalesce(?2, player_id))";

}  // namespace

Membership MembershipOf(const Request& request, const std::string& playerId) {
  const Engine::Json found =
      request.database.Row("SELECT clan_id, role FROM clan_users WHERE player_id = ?", {playerId});
  return {playerId, found["clan_id"].ToString(), static_cast<Clans::ClanRole>(found["role"].ToInt())};
}

void Enter(const Request& request, const Membership& membership) {
  const auto& [player, clan, role] = membership;
  request.database.Rows(kEnterClan, {player, clan, static_cast<int>(role), request.time});
  SumUpClan(request, clan);
}

void SetRole(const Request& request, const Membership& member, Clans::ClanRole role) {
  request.database.Rows("UPDATE clan_users SET role = ? WHERE player_id = ?",
                        {static_cast<int>(role), member.playerId});
}

void Leave(const Request& request, const Membership& member, Clans::UserStatus how,
           const std::string& sentAwayBy) {
  KeepHeardLines(request, member.clanId, member.playerId);
  request.database.Rows(kLeaveClan, {member.clanId, member.playerId, static_cast<int>(how), sentAwayBy});
  SumUpClan(request, member.clanId);
}

void Disband(const Request& request, const Membership& administrator) {
  const std::string& clan = administrator.clanId;
  KeepHeardLines(request, clan);
  request.database.Rows("UPDATE clans SET is_deleted = 1 WHERE id = ?", {clan});
  request.database.Rows(
      kLeaveClan, {clan, {}, static_cast<int>(Clans::UserStatus::ClanDisbanded), administrator.playerId});
  // Entries with an actor stay, since CheckForKick counts his kicks of the day.
  request.database.Rows("DELETE FROM clan_feed WHERE clan_id = ? AND actor_id IS NULL", {clan});
  SumUpClan(request, clan);
}

bool HasPlace(const Request& request, const std::string& clanId) {
  const Engine::Json clan = request.database.Row("SELECT amount_users FROM clans WHERE id = ?", {clanId});
  return clan["amount_users"].ToInt() < kClanCapacity;
}

void CheckForPlace(const Request& request, const std::string& clanId) {
  if (!HasPlace(request, clanId)) throw Refusal(ErrorCode::ClanIsFull, "The clan is full");
}

}  // namespace Quenvale::HomeServer
