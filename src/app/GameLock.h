#pragma once

namespace App {

// Held by the one game that plays in the data folder: two would write over each other's saves. The system
// takes it back from a program that is killed.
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
