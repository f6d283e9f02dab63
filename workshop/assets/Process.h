#pragma once

#include <string>
#include <vector>

namespace Workshop {

// Runs a program, found as the shell finds it but never through one, and waits for it. It prints its own
// errors. False if it failed; throws if it cannot be started.
bool Run(std::vector<std::string> command);

}  // namespace Workshop
