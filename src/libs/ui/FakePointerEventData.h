#pragma once

#include "input/PointerEvents.h"

namespace Quenvale::GameCore::FakePointerEventData {

// An event at the first finger that is down, to pass a touch on to somebody else.
Engine::PointerEvent Generate();

}  // namespace Quenvale::GameCore::FakePointerEventData
