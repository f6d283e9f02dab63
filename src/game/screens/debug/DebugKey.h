#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::UI::Debug {

// Opens and closes the debug page with the key F1, if the player may use it.
class DebugKey final : public Engine::Component {
 protected:
  void OnStart() override;

 private:
  static void Toggle();
};

}  // namespace Quenvale::Emberfield::UI::Debug
