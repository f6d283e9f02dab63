#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "core/results/Answer.h"
#include "frame/Task.h"
#include "libs/network/ServerCommand.h"

namespace Quenvale::GameCore::Networking {

// Data for commands to a server. Secrets and empty texts are never sent.
struct ServerAccess {
  std::string address;  // without a slash at its end
  std::string secret;
  std::string playerKey;  // signs commands that only the player himself may send
  std::string apiVersion;
  std::string sessionId;  // lets the server tell which commands belong to one run
};

// The command's fields, its signature, and the fields that all commands have.
Engine::Json FormOf(const ServerAccess& access, const Engine::Json& fields, const Signature& signature);

// Returns the server's "response", or throws a Failure with its code and message.
Engine::Task<Engine::Json> SendCommand(ServerAccess access, std::string name, Engine::Json form,
                                       int timeLimit);

// Sends a command and returns the answer, or throws a Failure. Runs to its end even if the page that waits
// for it is closed. `answer` holds the values for fields that the server leaves out. If it is a pointer, its
// object is updated.
template <ServerCommand Command>
Engine::Task<typename Command::Answer> AskServer(ServerAccess access, Command command,
                                                 typename Command::Answer answer = {}) {
  if (const std::string problem(ProblemOf(command)); !problem.empty()) throw Failure(kUnknownError, problem);
  if constexpr (requires { command.AsksNothing(); }) {
    if (command.AsksNothing()) co_return typename Command::Answer{};
  }
  int timeLimit = 10;
  if constexpr (requires { Command::kTimeLimit; }) timeLimit = Command::kTimeLimit;

  Engine::Json form = FormOf(access, Engine::ToJson(command), command.Signed());
  const Engine::Json response =
      co_await SendCommand(std::move(access), std::string(Command::kName), std::move(form), timeLimit);
  if (!ReadAnswer<Command>(response, answer)) throw Failure(kUnknownError, "Parse server answer error");
  co_return answer;
}

}  // namespace Quenvale::GameCore::Networking
