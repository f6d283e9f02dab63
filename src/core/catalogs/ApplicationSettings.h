#pragma once

#include "data/Fields.h"
#include "device/Device.h"

namespace Quenvale::GameCore {

struct ScreenSettings {
  Engine::ScreenOrientation targetOrientation = Engine::ScreenOrientation::Portrait;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, targetOrientation); }
};

// Settings of the whole application, from features/applicationSettings.json.
class ApplicationSettings {
 public:
  const ScreenSettings& Screen() const { return screenSettings; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, screenSettings); }

 private:
  ScreenSettings screenSettings;
};

}  // namespace Quenvale::GameCore
