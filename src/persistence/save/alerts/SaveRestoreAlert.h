#pragma once

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Save {

// Shown if this device has no usable save: the player restores the one in the cloud, or starts over.
struct SaveRestoreAlert final : Alerts::Alert {
  SaveRestoreAlert(Block<> onAccept, Block<> onCancel)
      : AcceptHandler(std::move(onAccept)), CancelHandler(std::move(onCancel)) {}

  Block<> AcceptHandler;
  Block<> CancelHandler;
};

}  // namespace Quenvale::GameCore::Features::Save
