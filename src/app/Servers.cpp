#include "app/Servers.h"

#include <csignal>

#include "application/Application.h"
#include "application/Log.h"
#include "network/Network.h"
#include "server/OwnServer.h"

namespace App {

namespace HomeServer = Quenvale::HomeServer;

void ConnectToServer(const std::string& address) {
  if (address == "none") return;
  if (address.empty()) return Engine::The<HomeServer::OwnServer>().Start();
  Engine::The<Engine::Network>().SetHomeServer(address);
}

int ServeAlone(int port) {
  // Held back from all threads, so that the server can end in order.
  sigset_t endings;
  sigemptyset(&endings);
  sigaddset(&endings, SIGINT);
  sigaddset(&endings, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &endings, nullptr);

  HomeServer::Setup setup = HomeServer::Setup::OfApplication();
  setup.port = port;
  setup.onVisit = [](const HomeServer::Visit& visit) {
    Engine::Log::Info("Server", visit.path + ": " + visit.outcome);
  };
  const HomeServer::Server server(setup);
  Engine::Log::Info("Server", "ready at " + server.Address());
  int ending = 0;
  sigwait(&endings, &ending);
  return 0;
}

}  // namespace App
