#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Save {

// Lets the player choose between a newer save in the cloud and the one on this device. The times are each
// save's TimeModule::TotalTime.
struct SaveSelectAlert final : Alerts::Alert {
  SaveSelectAlert(std::int64_t localSaveTime, std::int64_t cloudSaveTime, Block<> onLocalSelected,
                  Block<> onCloudSelected)
      : LocalSaveTime(localSaveTime),
        CloudSaveTime(cloudSaveTime),
        LocalSelectedHandler(std::move(onLocalSelected)),
        CloudSelectedHandler(std::move(onCloudSelected)) {}

  std::int64_t LocalSaveTime;
  std::int64_t CloudSaveTime;
  Block<> LocalSelectedHandler;
  Block<> CloudSelectedHandler;
};

}  // namespace Quenvale::GameCore::Features::Save
