#pragma once

#include <optional>
#include <string>
#include <vector>

#include "application/Options.h"

namespace App {

// What the program was called with.
struct CommandLine {
  Engine::Options options;
  std::string server;  // the home server's address, or "none"; empty for the game's own
  std::string link;    // that has opened the program, as on a phone
  std::string appVersion = "1.0.0";
  int cutout = 0;      // pixels that a camera takes from the top of the screen
  int servePort = 0;   // where the server stands that is started without a game; 0: there is a game
};

// The first word is the program itself. Throws if something is wrong; none if it was only asked for help,
// which is printed.
std::optional<CommandLine> ReadCommandLine(const std::vector<std::string>& words);

}  // namespace App
