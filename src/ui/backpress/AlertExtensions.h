#pragma once

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}

namespace Quenvale::GameCore::Features::BackPress::AlertExtensions {

void AddExitAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel);

}  // namespace Quenvale::GameCore::Features::BackPress::AlertExtensions
