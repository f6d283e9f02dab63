#pragma once

#include <string>

#include "navigation/fitting/safearea/SafeAreaData.h"

namespace Quenvale::SafeArea {

// Where safe-area data are found by key. The later of two with one key counts.
class SafeAreaDataContainer {
 public:
  static void Register(SafeAreaData& data);
  // Whatever stands under the key of these data.
  static void Unregister(const SafeAreaData& data);
  // None also if its object is destroyed.
  static Engine::Ref<SafeAreaData> TryGetData(const std::string& key);
};

}  // namespace Quenvale::SafeArea
