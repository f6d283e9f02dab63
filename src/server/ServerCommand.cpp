// Lets a script make the game's own server misbehave.

#include <stdexcept>

#include "application/Application.h"
#include "script/ScriptCommand.h"
#include "server/Module.h"
#include "server/OwnServer.h"
#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

// "Late 3 /game/player/create"
Engine::Task<> Misbehave(std::string arguments) {
  Misbehaviours& misbehaviours = Engine::The<OwnServer>().Get().misbehaviours;
  if (arguments == "well") {
    misbehaviours.End();
    co_return;
  }
  const auto words = Engine::Split(arguments, " ");
  const auto kind = Engine::FromName<Misbehaviour::Kind>(words[0]);
  if (!kind)
    throw std::runtime_error("it takes \"well\" or one of: " + std::string(EngineNames(*kind).names));
  const auto number = words.size() > 1 ? Engine::ParseDouble(words[1]) : std::nullopt;
  const std::string path(words.size() > 1 && !(number && words.size() == 2) ? words.back() : "");
  if (!path.empty() && !Module::Find(path)) throw std::runtime_error("the server has no command " + path);
  misbehaviours.Begin({*kind, number.value_or(0)}, path);
}

const Engine::ScriptCommand server("server",
                                   "KIND [NUMBER] [COMMAND]: misbehaves from now on; \"well\" ends it",
                                   Misbehave);

}  // namespace
}  // namespace Quenvale::HomeServer
