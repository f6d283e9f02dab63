#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Scaling {

// Copies the choice of ScalePreferences to the canvas or the camera on its object, then destroys itself.
class ScaleSetup final : public Engine::Component {
 protected:
  void OnCreated() override;
};

}  // namespace Quenvale::GameCore::Scaling
