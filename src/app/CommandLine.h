#pragma once

#include <optional>
#include <string>
#include <vector>

#include "application/Options.h"

namespace App {

// Reads what the program was called with; the first word is the program itself. Throws when something is
// wrong; none when it was only asked for help, which is printed.
std::optional<Engine::Options> ReadCommandLine(const std::vector<std::string>& words);

}  // namespace App
