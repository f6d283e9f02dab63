#include "clans/ui/profile/PlayerFragment.h"

#include "clans/service/gameserver/GameServerFeature.h"
#include "core/host/QVGC.h"

namespace Quenvale::Clans {

GameServer::PlayerCore& ThePlayers() {
  return GameCore::QVGC::Features()->GetFeature<GameServer::GameServerFeature>().PlayerCore();
}

}  // namespace Quenvale::Clans
