#pragma once

#include "events/Event.h"

namespace Engine {

// F1 to F12, for the game's developers: phones have no such keys.
struct FunctionKeys {
  Event<int> Pressed;  // with the number of the key
};

}  // namespace Engine
