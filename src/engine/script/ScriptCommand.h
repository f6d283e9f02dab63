#pragma once

#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "frame/Task.h"

namespace Engine {

// A command for scripts. A constant in a .cpp registers it:
//
//   const ScriptCommand state("state", "prints the save document", PrintState);
class ScriptCommand {
 public:
  // The next command waits until this task has ended. An error ends the script.
  using Action = Task<> (*)(std::string arguments);

  ScriptCommand(std::string_view name, std::string_view description, Action action,
                std::source_location place = std::source_location::current());

  static const std::vector<const ScriptCommand*>& All();
  static const ScriptCommand* Find(std::string_view name);

  std::string_view name;
  std::string_view description;
  Action action;
  std::source_location place;
};

}  // namespace Engine
