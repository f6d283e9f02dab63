#include "clans/service/core/ServerConnection.h"

#include "backend/ServerKeys.h"
#include "clans/service/core/State.h"

namespace Quenvale::Clans {

// A player who began without a server gets his key later, so it is asked for each time.
GameCore::Networking::ServerAccess ServerConnection::Access() const {
  return {.address = settings.parameters.server,
          .secret = GameCore::ServerKeys::Default().clanSecret,
          .playerKey = state.Game() ? state.Game()->PlayerKey() : "",
          .apiVersion = settings.configuration.serverApiVersion};
}

}  // namespace Quenvale::Clans
