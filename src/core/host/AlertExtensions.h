#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore {

class IHostAlerts;

namespace AlertExtensions {

// Shows an alert that the start has failed. Its only button, "try again", calls `onAccept`.
void AddInitErrorAlert(IHostAlerts& alerts, Block<> onAccept, std::int64_t code = 0);

}  // namespace AlertExtensions
}  // namespace Quenvale::GameCore
