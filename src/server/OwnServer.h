#pragma once

#include <memory>

#include "server/Server.h"

namespace Quenvale::HomeServer {

// The server that the game brings along, for as long as the application runs.
class OwnServer {
 public:
  // From now on it is the game's home server. If it can't start, the log says so, and the game plays on as
  // without a connection.
  void Start();

  // Throws if the game uses none of its own.
  Server& Get() const;

 private:
  std::unique_ptr<Server> server;
};

}  // namespace Quenvale::HomeServer
