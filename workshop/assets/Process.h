#pragma once

#include <string>
#include <vector>

namespace Workshop {

// Runs a program, looked up in PATH, and waits for it. It prints its own errors. False if it failed; throws
// if it cannot be started.
bool Run(std::vector<std::string> command);

}  // namespace Workshop
