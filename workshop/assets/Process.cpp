#include "Process.h"

#include <fmt/format.h>
#include <spawn.h>
#include <sys/wait.h>

#include <stdexcept>

namespace Workshop {

bool Run(std::vector<std::string> command) {
  std::vector<char*> arguments;
  for (std::string& argument : command) arguments.push_back(argument.data());
  arguments.push_back(nullptr);

  pid_t process = 0;
  if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0) {
    throw std::runtime_error(fmt::format("{} cannot be started", command[0]));
  }
  int status = 0;
  waitpid(process, &status, 0);
  return status == 0;
}

}  // namespace Workshop
