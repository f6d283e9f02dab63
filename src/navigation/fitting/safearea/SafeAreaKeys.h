#pragma once

#include <string>

#include "core/results/Keys.h"
#include "scene/Component.h"

namespace Quenvale::SafeArea {

// Writes its key into the SafeAreaElements on its object, or else into the SafeAreaData, then destroys
// itself.
class SafeAreaKey : public Engine::Component {
 protected:
  virtual std::string_view Key() const = 0;
  void OnCreated() override;
};

class SafeAreaCoreKey final : public SafeAreaKey {
  std::string_view Key() const override { return GameCore::Keys::SafeAreaCoreDataKey; }
};

class SafeAreaGameKey final : public SafeAreaKey {
  std::string_view Key() const override { return GameCore::Keys::SafeAreaGameDataKey; }
};

}  // namespace Quenvale::SafeArea
