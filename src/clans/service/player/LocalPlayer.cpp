#include "clans/service/player/LocalPlayer.h"

namespace Quenvale::GameServer {

void LocalPlayer::ResetSpheres() {
  Spheres = 0;
  week.ResetSpheres();
}

PlayerGameData LocalPlayer::GameData() const {
  return {.WeeklyScore = WeeklyScore(),
          .WeeklySpheres = WeeklySpheres(),
          .SubscriptionId = SubscriptionId,
          .ClanJoinToken = ClanJoinToken,
          .ActiveBadge = ActiveBadge,
          .UnlockedBadges = UnlockedBadges};
}

void LocalPlayer::Describe(Engine::Fields& field) {
  field("lp_pid", Id);
  field("lp_score", Score);
  field("lp_spheres", Spheres);
  field("lp_nick", Nick);
  field("lp_country", Country);
  if (Country == "tw") Country = "cn";
  field("lp_icon", Icon);
  field("lp_privk", PrivateKey);
  field("lp_league", League);
  field("lp_league_place", LeaguePlace);
  field("lp_register", RegisterDate);
  field("lp_token", Token);
  field("lp_clan_join_token", ClanJoinToken);
  field("lp_active_badge", ActiveBadge);
  field("lp_badge_list", UnlockedBadges);
  field("lp_networks", Networks);
  week.Describe(field);
}

}  // namespace Quenvale::GameServer
