#pragma once

#include <string>

#include "core/results/Keys.h"
#include "scene/Component.h"

namespace Quenvale::SafeArea {

// Writes a key of the game into the safe-area elements beside it, or else into the safe-area data, and goes.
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
