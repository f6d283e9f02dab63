#pragma once

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}

namespace Quenvale::GameCore::Features::Save::AlertExtensions {

// The save on this device belongs to another account: the player starts over with the present one, or quits.
void AddWrongAccountAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel);

// The player's save was damaged: he continues with an older one, or starts from the beginning.
void AddDamagedSaveAlert(Alerts::AlertsFeature& alerts, bool isOlderSaveLeft);

}  // namespace Quenvale::GameCore::Features::Save::AlertExtensions
