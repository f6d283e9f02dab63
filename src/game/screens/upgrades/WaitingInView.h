#pragma once

#include "frame/Task.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::UI {

// Beside the ScrollView of a list. A badge has called the player for a row that may be out of sight: when the
// list opens and shows none that waits for him, it moves to the nearest.
class WaitingInView final : public Engine::Component {
 protected:
  void OnEnabled() override { Run(ShowWaiting()); }

 private:
  Engine::Task<> ShowWaiting();
};

}  // namespace Quenvale::Emberfield::UI
