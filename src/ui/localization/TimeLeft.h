#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::GameCore::Features::Localization {

// How long something still lasts: "2d 05h", on its last day "04:59:59", and once it is below 0 that it is
// over.
std::string TimeLeft(std::int64_t seconds);

}  // namespace Quenvale::GameCore::Features::Localization
