#pragma once

#include <string>

#include "navigation/fitting/safearea/SafeAreaData.h"

namespace Quenvale::SafeArea {

// Finds SafeAreaData by their keys. If several have the same key, it finds the newest one that still exists.
class SafeAreaDataContainer {
 public:
  static void Register(SafeAreaData& data);
  // Removes whichever data are registered with the key of `data`.
  static void Unregister(const SafeAreaData& data);
  // Null if there are none.
  static Engine::Ref<SafeAreaData> TryGetData(const std::string& key);
};

}  // namespace Quenvale::SafeArea
