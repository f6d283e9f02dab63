#pragma once

#include <utility>

#include "clans/service/core/ClanFullSettings.h"
#include "core/results/Answer.h"
#include "libs/network/ServerAccess.h"

namespace Quenvale::Clans {

class State;

// The one way to the clan server. Each of its commands is a record, see service/clanserver/:
//
//   co_await connection.Ask(Commands::LeaveClan{playerId, clanId})
//
// gives the answer, or throws a GameCore::Failure. It ends with the clans: whoever waits then never goes on.
class ServerConnection {
 public:
  ServerConnection(const ClanFullSettings& settings, const State& state) : settings(settings), state(state) {}

  // An answer to begin with keeps what the server leaves out.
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
