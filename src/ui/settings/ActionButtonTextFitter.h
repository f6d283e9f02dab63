#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Settings {

// Sets the width of the text on the same object, with some room at its sides.
class ActionButtonTextFitter final : public Engine::Component {
 public:
  void FitText();
};

}  // namespace Quenvale::GameCore::Features::Settings
