#pragma once

namespace App {

// Lets only one game at a time use the data folder: two would overwrite each other's saves. The system
// releases the lock if the game is killed.
class GameLock {
 public:
  GameLock();
  ~GameLock();
  GameLock(const GameLock&) = delete;
  GameLock& operator=(const GameLock&) = delete;

  bool IsTakenByAnother() const { return isTakenByAnother; }

 private:
  int file = -1;
  bool isTakenByAnother = false;
};

}  // namespace App
