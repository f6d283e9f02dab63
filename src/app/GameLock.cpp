#include "app/GameLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstring>
#include <string>
#include <thread>

#include "application/Log.h"
#include "data/Files.h"

namespace App {
namespace {

// Waits a little: if a player restarts the game at once, the old one may still be writing its save.
bool TryLock(int file) {
  constexpr std::chrono::milliseconds kTimeout(2000), kPeriod(50);
  for (auto waited = kPeriod * 0; flock(file, LOCK_EX | LOCK_NB) != 0; waited += kPeriod) {
    if (errno != EWOULDBLOCK || waited >= kTimeout) return false;
    std::this_thread::sleep_for(kPeriod);
  }
  return true;
}

}  // namespace

GameLock::GameLock() {
  const auto path = Engine::DataFolder() / "game.lock";
  file = open(path.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  if (file >= 0 && TryLock(file)) {
    // No other game runs here, so killed games have left these downloads behind.
    Engine::Guarded("GameLock", [] { Engine::DeleteFolder(Engine::TemporaryFolder()); });
    return;
  }
  isTakenByAnother = errno == EWOULDBLOCK;
  // A file system without locks is no reason not to play.
  if (!isTakenByAnother) Engine::Log::Warning("GameLock", path.string() + ": " + std::strerror(errno));
}

GameLock::~GameLock() {
  if (file >= 0) close(file);
}

}  // namespace App
