#include "clans/service/player/PlayerProfile.h"

namespace Quenvale::GameServer {

void PlayerProfile::Apply(const ServerPlayer& gamePlayer, std::int64_t currentTime) {
  if (gamePlayer.Id != player.Id) return;
  player = gamePlayer;
  icon = GameCore::Icon::UpdateIcon(icon, player.Icon);
  lastSyncTime = currentTime;
}

}  // namespace Quenvale::GameServer
