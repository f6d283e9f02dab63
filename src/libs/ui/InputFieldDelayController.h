#pragma once

#include "libs/ui/InputFieldButton.h"

namespace Quenvale::GameCore {

// Lets the last button that was clicked have its field, however quickly one click follows the other.
class InputFieldDelayController {
 public:
  static void OnInputFieldClicked(InputFieldButton& button);
  // The button whose field gets the focus in this frame; mostly none.
  static InputFieldButton* Current();
};

}  // namespace Quenvale::GameCore
