#pragma once

#include <cstddef>

#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Views {

// Tells when the dropdown on the same object opens and closes. An open dropdown has a second child: its list.
class DropdownEvents final : public Engine::Component {
 public:
  Engine::Event<bool> OnDropdownStateChanged;  // also in the first frame

 private:
  void OnFrame() override;

  std::size_t oldChildCount = 0;
};

}  // namespace Quenvale::GameCore::Views
