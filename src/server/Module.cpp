#include "server/Module.h"

#include <functional>
#include <map>

#include "data/TypeRegister.h"

namespace Quenvale::HomeServer {
namespace {

struct CommandEntry {
  Module::Command command;
  std::source_location place;
};

// Both lists are filled before main begins, and only read from then on.
std::vector<const Module*>& Modules() {
  static std::vector<const Module*> modules;
  return modules;
}
std::map<std::string, CommandEntry, std::less<>>& CommandsByPath() {
  static std::map<std::string, CommandEntry, std::less<>> commands;
  return commands;
}

}  // namespace

Module::Module(std::string_view path, std::string_view tables,
               const std::vector<std::pair<std::string_view, Command>>& commands, std::source_location place)
    : tables(tables) {
  Modules().push_back(this);
  for (const auto& [name, command] : commands) {
    const std::string wholePath = std::string(path) + (name.empty() ? "" : "/") + std::string(name);
    const auto [entry, isNew] = CommandsByPath().try_emplace(wholePath, command, place);
    if (!isNew) Engine::StopForDoubleEntry("server command " + wholePath, entry->second.place, place);
  }
}

const std::vector<const Module*>& Module::All() {
  return Modules();
}

Module::Command Module::Find(std::string_view path) {
  auto found = CommandsByPath().find(path);
  if (found == CommandsByPath().end())
    found = CommandsByPath().find(std::string(path.substr(0, path.rfind('/'))) + "/*");
  return found == CommandsByPath().end() ? nullptr : found->second.command;
}

}  // namespace Quenvale::HomeServer
