#pragma once

#include "events/Event.h"

namespace Engine {

// F1 to F12: for whoever makes the game, since phones have none.
struct FunctionKeys {
  Event<int> Pressed;  // with the number of the key
};

}  // namespace Engine
