#include "clans/service/player/ServerPlayer.h"

namespace Quenvale::GameServer {

void PlayerGameData::Describe(Engine::Fields& field) {
  field("core_weekly_score", WeeklyScore);
  field("core_weekly_spheres", WeeklySpheres);
  field("subscription_id", SubscriptionId);
  field("clan_join_token", ClanJoinToken);
  field("active_badge", ActiveBadge);
  field("badge_list", UnlockedBadges);
}

void ServerPlayer::Describe(Engine::Fields& field) {
  field("player_id", Id);
  field("nick", Nick);
  field("country", Country);
  field("icon", Icon);
  field("league", League);
  field("time", RegisterDate);
  field("score", Score);
  field("score", Spheres);
  field("data", GameData);
}

}  // namespace Quenvale::GameServer
