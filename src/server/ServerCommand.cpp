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

// Arguments can be "Late 3 /game/player/create", "Silent /vorn/code/use" or "NoJson".
Engine::Task<> Misbehave(std::string arguments) {
  Misbehaviours& misbehaviours = Engine::The<OwnServer>().Get().misbehaviours;
  if (arguments == "well") {
    misbehaviours.End();
    co_return;
  }
  auto words = Engine::Split(arguments, " ");
  std::string path;
  if (words.back().starts_with('/')) {
    path = words.back();
    words.pop_back();
    if (!Module::Find(path)) throw std::runtime_error("the server has no command " + path);
  }
  const auto kind = Engine::FromName<Misbehaviour::Kind>(words.empty() ? "" : words[0]);
  if (!kind) {
    throw std::runtime_error("it takes \"well\" or one of: " +
                             std::string(EngineNames(Misbehaviour::Kind()).names));
  }
  const auto number = words.size() == 2 ? Engine::ParseDouble(words[1]) : std::nullopt;
  if (number.has_value() != Misbehaviour{*kind}.TakesNumber()) {
    throw std::runtime_error(std::string(words[0]) + (number ? " takes no number" : " takes a number"));
  }
  misbehaviours.Begin({*kind, number.value_or(0)}, path);
}

const Engine::ScriptCommand server("server",
                                   "KIND [NUMBER] [COMMAND]: misbehaves from now on; \"well\" ends it",
                                   Misbehave);

}  // namespace
}  // namespace Quenvale::HomeServer
