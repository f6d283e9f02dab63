#pragma once

#include <string>

namespace App {

// With the server at this address, with the game's own if it is empty, and for "none" as without a
// connection.
void ConnectToServer(const std::string& address);

// The game's server without a game, until somebody ends it. It prints a line for each request. Gives the
// program's exit status.
int ServeAlone(int port);

}  // namespace App
