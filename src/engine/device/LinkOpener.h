#pragma once

#include <functional>
#include <string>

#include "frame/Task.h"

namespace Engine {

// Hands a link to the desktop's opener, which looks for the program that the player has chosen. Calls back if
// there is none. Ends with the opener, which on some desktops runs as long as the program that it has found.
Task<> OpenOnDesktop(std::string link, std::function<void()> onNoProgram);

}  // namespace Engine
