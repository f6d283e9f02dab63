#include "ui/widgets/ControlStates.h"

namespace Quenvale::GameCore::Views {

void ControlStates::SetFlag(State state, bool value) {
  if (HasFlag(state) == value) return;
  flagged = value ? state : State::Normal;
  UpdateView();
}

}  // namespace Quenvale::GameCore::Views
