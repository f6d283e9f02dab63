#pragma once

#include <string>

#include "frame/Task.h"

namespace Engine {

// Plays the game as a person would: one command a line, from a file or, for "-", from standard input. Blank
// lines and those that begin with # are skipped. If a command fails, its line is printed with the reason, and
// the program ends with status 1.
class Script {
 public:
  // Without a window, the program ends with the script.
  Task<> Play(std::string file);

 private:
  Task<> PlayLine(std::string line);
};

}  // namespace Engine
