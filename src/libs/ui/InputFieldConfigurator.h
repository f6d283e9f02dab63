#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore {

// Lets the on-screen keyboard correct what is written in the field on the same object, if the player sees the
// corrections: in the keyboard's own line.
class InputFieldConfigurator final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::GameCore
