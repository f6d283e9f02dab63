#pragma once

#include "scene/Color.h"
#include "ui/widgets/ControlStates.h"

namespace Quenvale::GameCore::Views {

// The colours of the states if a designer chose none.
inline ByState<Engine::Color> StateColors() {
  return {{Engine::Color::White(),
           {1, 235 / 255.0f, 4 / 255.0f, 1},
           {0, 1, 0, 1},
           {1, 0, 0, 1},
           {0.5f, 0.5f, 0.5f, 1}}};
}

}  // namespace Quenvale::GameCore::Views
