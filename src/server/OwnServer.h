#pragma once

#include <memory>

#include "server/Server.h"

namespace Quenvale::HomeServer {

// The server that runs inside the game, as long as the application does.
class OwnServer {
 public:
  // Makes it the game's home server. If it can't start, this is logged, and the game runs as if offline.
  void Start();

  // Throws if it isn't running.
  Server& Get() const;

 private:
  std::unique_ptr<Server> server;
};

}  // namespace Quenvale::HomeServer
