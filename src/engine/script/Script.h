#pragma once

#include <string>

#include "frame/Task.h"

namespace Engine {

// Plays the game from outside, as a person would: one command a line, from a file or, for "-", from standard
// input. Blank lines and those that begin with # are left out. A command that fails names itself and its
// line, and ends the program with status 1.
class Script {
 public:
  // A run without a window ends with its script.
  Task<> Play(std::string file);

 private:
  Task<> PlayLine(std::string line);
};

}  // namespace Engine
