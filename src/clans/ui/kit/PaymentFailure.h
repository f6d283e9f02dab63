#pragma once

#include <cstdint>

namespace Quenvale::Clans {

// True if a change failed only because it wasn't paid. Tells the player why, unless he declined to pay.
bool IsUnpaid(std::int64_t errorCode);

}  // namespace Quenvale::Clans
