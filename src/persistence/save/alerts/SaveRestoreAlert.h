#pragma once

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Save {

// The save on this device is damaged, and there is another one: restore it, or start over.
struct SaveRestoreAlert final : Alerts::Alert {
  SaveRestoreAlert(Block<> onAccept, Block<> onCancel)
      : AcceptHandler(std::move(onAccept)), CancelHandler(std::move(onCancel)) {}

  Block<> AcceptHandler;
  Block<> CancelHandler;
};

}  // namespace Quenvale::GameCore::Features::Save
