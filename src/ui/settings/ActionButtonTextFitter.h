#pragma once

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Settings {

// Gives the text on the same object room at its sides, so that its button is as wide as it needs.
class ActionButtonTextFitter final : public Engine::Component {
 public:
  void FitText();
};

}  // namespace Quenvale::GameCore::Features::Settings
