#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::UI::Debug {

// Opens the debug page at the key F1, for those who may, and closes it again.
class DebugKey final : public Engine::Component {
 protected:
  void OnStart() override;

 private:
  static void Toggle();
};

}  // namespace Quenvale::Emberfield::UI::Debug
