#include "server/Module.h"

#include "data/TypeRegister.h"

namespace Quenvale::HomeServer {
namespace {

// Filled before main begins, and only read from then on.
std::vector<const Module*>& Modules() {
  static std::vector<const Module*> modules;
  return modules;
}

}  // namespace

Module::Module(std::string_view path, std::string_view tables,
               std::vector<std::pair<std::string_view, Command>> commands, std::source_location place)
    : path(path), tables(tables), commands(std::move(commands)), place(place) {
  for (const Module* other : Modules()) {
    if (other->path == path) Engine::StopForDoubleEntry("server " + std::string(path), other->place, place);
  }
  Modules().push_back(this);
}

const std::vector<const Module*>& Module::All() {
  return Modules();
}

Module::Command Module::Find(std::string_view path) {
  const std::string_view above = path.substr(0, path.rfind('/'));
  Command taker = nullptr;
  for (const Module* module : Modules()) {
    for (const auto& [name, command] : module->commands) {
      const std::string start(module->path);
      if (path == (name.empty() ? start : start + "/" + std::string(name))) return command;
      if (name == "*" && above == start) taker = command;
    }
  }
  return taker;
}

}  // namespace Quenvale::HomeServer
