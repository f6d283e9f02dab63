#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Save {

// There is a newer save in the cloud: go on with that one, or with the one on this device. The times are how
// long the game of each has lasted, in seconds.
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
