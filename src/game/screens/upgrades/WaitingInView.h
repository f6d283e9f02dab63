#pragma once

#include <vector>

#include "frame/Task.h"
#include "game/screens/upgrades/BaseItem.h"

namespace Quenvale::Emberfield::UI {

// Beside the ScrollView of a list. What the player comes for may be out of sight: the list opens with a row
// in view that helps against the boss who has beaten him, that is advised, new, waits for him, or comes next.
class WaitingInView final : public Engine::Component {
 public:
  void Show() { Run(ShowWaiting()); }

 protected:
  void OnEnabled() override { Show(); }

 private:
  Engine::Task<> ShowWaiting();
  void ShowOneOf(const std::vector<Engine::Ref<BaseItem>>& rows) const;  // the nearest, with the least motion
};

}  // namespace Quenvale::Emberfield::UI
