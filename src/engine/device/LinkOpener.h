#pragma once

#include <functional>
#include <string>

#include "frame/Task.h"

namespace Engine {

// Opens the link with xdg-open, in the player's program for it. Calls `onNoProgram` if there is none. The
// task ends with xdg-open: on some desktops, only when that program is closed.
Task<> OpenOnDesktop(std::string link, std::function<void()> onNoProgram);

}  // namespace Engine
