#pragma once

#include <string>

namespace App {

// An empty address starts the game's own server; with "none" the game runs as if it were offline.
void ConnectToServer(const std::string& address);

// Runs only the game's server until the process is told to end. Logs each request. Returns the exit status.
int ServeAlone(int port);

}  // namespace App
