#pragma once

#include "input/PointerEvents.h"

namespace Quenvale::GameCore::FakePointerEventData {

// Makes an event at the first finger that is down, to pass its touch on to another component.
Engine::PointerEvent Generate();

}  // namespace Quenvale::GameCore::FakePointerEventData
