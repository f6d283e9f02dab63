#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// Lets the hand nod, also while the battle stands still.
class PointerAnimation final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
