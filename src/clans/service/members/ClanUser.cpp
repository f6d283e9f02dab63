/*
 * Reads clan members and the answer about a single player, and defines the orders of member lists.
 * Members are shared objects: reading a list again rebuilds the list but writes new data into the
 * objects it already held.
 */
#include "clans/service/members/ClanUser.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "libs/network/ServerCommand.h"

namespace Quenvale::Clans {

void ClanUser::Describe(Engine::Fields& field) {
  // Without this reset, a reused object would keep the battle of an earlier answer when the new
  // one names none.
  if (field.IsReading()) {
    BattleId = -1;
    BattleStartScore = BattleScore = 0;
  }
  field("player_id", Id);
  field("clan_id", ClanId);
  field("role", Role);
  field("last_online_date", OnlineDate);
  field("date_clan_join", JoinDate);
  field("score", Score);
  field("donation_count", DonationCount);
  field("donations_given", DonationsGiven);
  field("donations_requested", DonationsRequested);
  field("accept_pushes", PushesStatus);
  field("battle_id", BattleId);
  field("battle_start_score", BattleStartScore);
  field("battle_score", BattleScore);
}

bool SortById(const ClanUser& x, const ClanUser& y) {
  return x.Id < y.Id;
}

bool SortByScore(const ClanUser& x, const ClanUser& y) {
  // Equal scores have no order here, so a plain sort may put them either way.
  return x.Score > y.Score;
}

void ReadAgain(ClanUserList& users, const Engine::Json& records) {
  const ClanUserList known = std::exchange(users, {});
  const auto read = [&](const Engine::Json& record) {
    if (record.IsNull()) return;
    const std::string id = record["player_id"].ToString();
    const auto found = std::ranges::find(known, id, [](const auto& user) { return user->Id; });
    // With A and B known and records for B and C, the list becomes B's old object and a new C, and
    // A drops out. A record without an id can't be matched, so it gets a new object.
    users.push_back(found == known.end() || id.empty() ? std::make_shared<ClanUser>() : *found);
    Engine::ReadTolerantly(record, *users.back());
  };
  // Records may come as an array or as an object, whose keys are ignored.
  for (const Engine::Json& record : records.Items()) read(record);
  for (const auto& [id, record] : records.Members()) read(record);
}

// Scores are rounded, because sums differ a little if they are added up in another order. Close scores can't
// count as equal instead: 1 = 1.0007 = 1.0014, but not 1 = 1.0014.
bool SortByBattleScore(const ClanUser& x, const ClanUser& y) {
  // 1.0001 and 1.0004 both become 1000, so the id decides. 1.0007 becomes 1001 and comes first.
  const double xScore = std::round(x.BattleScore * 1000);
  const double yScore = std::round(y.BattleScore * 1000);
  return xScore != yScore ? xScore > yScore : SortById(x, y);
}

void ClanUserAnswer::Describe(Engine::Fields& field) {
  field("state", Status);
  field("clan_user", User);
  field("clan_title", ClanTitle);
  field("kicked_by", KickerId);
  GameCore::Icon::Describe(field, "clan_icon", ClanIcon);
  GameCore::Networking::UnlessEmpty(field, "last_change_id", LastChangeId);
}

}  // namespace Quenvale::Clans
