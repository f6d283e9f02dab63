#pragma once

#include <string>

#include "navigation/fitting/safearea/SafeAreaData.h"

namespace Quenvale::SafeArea {

// Finds SafeAreaData by their keys. New data replace older ones with the same key.
class SafeAreaDataContainer {
 public:
  static void Register(SafeAreaData& data);
  // Removes whichever data are registered with the key of `data`.
  static void Unregister(const SafeAreaData& data);
  // Null if there are none, or if their object was destroyed.
  static Engine::Ref<SafeAreaData> TryGetData(const std::string& key);
};

}  // namespace Quenvale::SafeArea
