#include "clans/service/members/ClanUser.h"

#include <cmath>
#include <utility>

namespace Quenvale::Clans {

void ClanUser::Describe(Engine::Fields& field) {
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
  return x.Score > y.Score;
}

// Scores are rounded, since what was added up in another order differs a little. Comparing differences
// instead would be no order: 1 = 1.0007 = 1.0014, but not 1 = 1.0014.
bool SortByBattleScore(const ClanUser& x, const ClanUser& y) {
  const double xScore = std::round(x.BattleScore * 1000);
  const double yScore = std::round(y.BattleScore * 1000);
  return xScore != yScore ? xScore > yScore : SortById(x, y);
}

void ClanUserAnswer::Describe(Engine::Fields& field) {
  Engine::Json icon;
  field("state", Status);
  field("clan_user", User);
  field("clan_title", ClanTitle);
  field("kicked_by", KickerId);
  field("clan_icon", icon);
  ClanIcon = GameCore::Icon::Build(icon);
}

}  // namespace Quenvale::Clans
