#pragma once

#include "libs/ui/InputFieldButton.h"

namespace Quenvale::GameCore {

// Activates the field of a clicked InputFieldButton, and remembers the button for a frame.
class InputFieldDelayController {
 public:
  static void OnInputFieldClicked(InputFieldButton& button);
  // The button that was clicked in this frame; usually null.
  static InputFieldButton* Current();
};

}  // namespace Quenvale::GameCore
