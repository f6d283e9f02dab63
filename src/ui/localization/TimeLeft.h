#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::GameCore::Features::Localization {

// How long something still lasts: "2d 05h", or "04:59:59" on its last day. Below 0 seconds, the text says
// that it is over.
std::string TimeLeft(std::int64_t seconds);

}  // namespace Quenvale::GameCore::Features::Localization
