#include "device/LinkOpener.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <optional>

#include "frame/Wait.h"

namespace Engine {
namespace {

constexpr float kLook = 0.1f;  // seconds between two looks at xdg-open
constexpr float kSearch = 10;  // seconds that xdg-open searches at most; later errors are the program's

// Starts xdg-open without a shell, so that no link can run commands. Empty if it is missing.
std::optional<pid_t> StartOpener(std::string link) {
  char name[] = "xdg-open";
  char* arguments[] = {name, link.data(), nullptr};
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_addclosefrom_np(&actions, STDERR_FILENO + 1);
  pid_t opener = 0;
  const int error = posix_spawnp(&opener, name, &actions, nullptr, arguments, environ);
  posix_spawn_file_actions_destroy(&actions);
  return error == 0 ? std::optional(opener) : std::nullopt;
}

}  // namespace

Task<> OpenOnDesktop(std::string link, std::function<void()> onNoProgram) {
  const auto opener = StartOpener(std::move(link));
  int status = opener ? 0 : -1;
  float waited = 0;
  while (opener && waitpid(*opener, &status, WNOHANG) == 0) {
    co_await RealSeconds(kLook);
    waited += kLook;
  }
  if (status != 0 && waited < kSearch && onNoProgram) onNoProgram();
}

}  // namespace Engine
