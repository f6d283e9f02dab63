#pragma once

#include <string>

#include "libs/text/TimeSpan.h"

namespace Quenvale::Emberfield::Utils {

// How timers show a time: "05:00", and "25:00:00" from an hour up.
std::string TimeText(GameCore::TimeSpan time);

}  // namespace Quenvale::Emberfield::Utils
