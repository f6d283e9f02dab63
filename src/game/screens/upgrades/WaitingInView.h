#pragma once

#include <vector>

#include "frame/Task.h"
#include "game/screens/upgrades/BaseItem.h"

namespace Quenvale::Emberfield::UI {

// Stands beside the ScrollView of a list. When the list opens, it scrolls to a row that the player may look
// for, see BaseItem.
class WaitingInView final : public Engine::Component {
 public:
  void Show() { Run(ShowWaiting()); }

 protected:
  void OnEnabled() override { Show(); }

 private:
  Engine::Task<> ShowWaiting();
  void ShowOneOf(const std::vector<Engine::Ref<BaseItem>>& rows) const;  // scrolls to the nearest row
};

}  // namespace Quenvale::Emberfield::UI
