/*
 * Keeps one list of all script commands, to which each command adds its own address when it is
 * constructed; lookups go through it by exact name. It holds bare pointers, so a command has to
 * outlive its use.
 */
#include "script/ScriptCommand.h"

#include "data/TypeRegister.h"

namespace Engine {
namespace {

// Filled before main begins, and only read from then on.
std::vector<const ScriptCommand*>& Commands() {
  // Made at the first call, so commands can register in whatever order their files are
  // initialized.
  static std::vector<const ScriptCommand*> commands;
  return commands;
}

}  // namespace

ScriptCommand::ScriptCommand(std::string_view name, std::string_view description, Action action,
                             std::source_location place)
    : name(name), description(description), action(action), place(place) {
  if (const ScriptCommand* other = Find(name)) {
    StopForDoubleEntry("script command " + std::string(name), other->place, place);
  }
  Commands().push_back(this);
}

const std::vector<const ScriptCommand*>& ScriptCommand::All() {
  return Commands();
}

const ScriptCommand* ScriptCommand::Find(std::string_view name) {
  for (const ScriptCommand* command : Commands()) {
    if (command->name == name) return command;
  }
  return nullptr;
}

}  // namespace Engine
