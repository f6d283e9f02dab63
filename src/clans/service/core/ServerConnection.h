#pragma once

#include <utility>

#include "clans/service/core/ClanFullSettings.h"
#include "core/results/Answer.h"
#include "libs/network/ServerAccess.h"

namespace Quenvale::Clans {

class State;

// Sends commands to the clan server. Each command is a record, see service/clanserver/:
//
//   co_await connection.Ask(Commands::LeaveClan{playerId, clanId})
//
// gives the answer, or throws a GameCore::Failure. If the connection is destroyed first, the waiting task
// never goes on.
class ServerConnection {
 public:
  ServerConnection(const ClanFullSettings& settings, const State& state) : settings(settings), state(state) {}

  // What the server leaves out keeps its value from `answer`.
  template <GameCore::Networking::ServerCommand Command>
  Engine::Task<typename Command::Answer> Ask(Command command, typename Command::Answer answer = {}) const {
    return GameCore::Answer(*this,
                            GameCore::Networking::AskServer(Access(), std::move(command), std::move(answer)));
  }

  Engine::Lifetime lifetime;

 private:
  GameCore::Networking::ServerAccess Access() const;

  const ClanFullSettings& settings;
  const State& state;
};

}  // namespace Quenvale::Clans
