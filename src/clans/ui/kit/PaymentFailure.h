#pragma once

#include <cstdint>

namespace Quenvale::Clans {

// True if a change failed only because it has not been paid. Who declined hears nothing; who lacks the
// crystals, or room on the disk for what he would owe, is told so. The page stays as it is.
bool IsUnpaid(std::int64_t errorCode);

}  // namespace Quenvale::Clans
