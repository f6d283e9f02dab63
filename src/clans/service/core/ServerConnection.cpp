#include "clans/service/core/ServerConnection.h"

#include "backend/ServerKeys.h"
#include "clans/service/core/State.h"

namespace Quenvale::Clans {

// The player's key is read each time, since a player who starts without a connection gets it later.
GameCore::Networking::ServerAccess ServerConnection::Access() const {
  return {.address = settings.parameters.server,
          .secret = GameCore::ServerKeys::Default().clanSecret,
          .playerKey = state.Game() ? state.Game()->PlayerKey() : "",
          .apiVersion = settings.configuration.serverApiVersion};
}

}  // namespace Quenvale::Clans
