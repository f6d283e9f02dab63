#pragma once

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}

namespace Quenvale::GameCore::Features::Save::AlertExtensions {

// The account in the cloud is not the one that made the save on this device: start over with it, or leave.
void AddWrongAccountAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel);

}  // namespace Quenvale::GameCore::Features::Save::AlertExtensions
