#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore {

class IHostAlerts;

namespace AlertExtensions {

// Says that the start has failed, in the player's language; the one button tries again.
void AddInitErrorAlert(IHostAlerts& alerts, Block<> onAccept, std::int64_t code = 0);

}  // namespace AlertExtensions
}  // namespace Quenvale::GameCore
