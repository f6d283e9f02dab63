#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore {

// Turns on auto-correction for the text field on the same object, unless the field hides the line in which an
// on-screen keyboard shows the text.
class InputFieldConfigurator final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::GameCore
