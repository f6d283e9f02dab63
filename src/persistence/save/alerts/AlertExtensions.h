#pragma once

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Alerts {
class AlertsFeature;
}

namespace Quenvale::GameCore::Features::Save::AlertExtensions {

// The account in the cloud is not the one that made the save on this device: start over with it, or leave.
void AddWrongAccountAlert(Alerts::AlertsFeature& alerts, Block<> onAccept, Block<> onCancel);

// The game is not the one that the player has left: it goes on from an older save, or begins anew.
void AddDamagedSaveAlert(Alerts::AlertsFeature& alerts, bool isOlderSaveLeft);

}  // namespace Quenvale::GameCore::Features::Save::AlertExtensions
