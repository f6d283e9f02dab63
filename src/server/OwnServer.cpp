#include "server/OwnServer.h"

#include <stdexcept>

#include "application/Application.h"
#include "application/Log.h"
#include "network/Network.h"

namespace Quenvale::HomeServer {

void OwnServer::Start() {
  Engine::Guarded("Server", [this] {
    server = std::make_unique<Server>(Setup::OfApplication());
    Engine::The<Engine::Network>().SetHomeServer(server->Address(), false);
  });
}

Server& OwnServer::Get() const {
  if (!server) throw std::runtime_error("the game has no server of its own");
  return *server;
}

}  // namespace Quenvale::HomeServer
