#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Scaling {

// Lets the canvas or the camera on its object follow the screen as ScalePreferences has decided, and goes.
class ScaleSetup final : public Engine::Component {
 protected:
  void OnCreated() override;
};

}  // namespace Quenvale::GameCore::Scaling
