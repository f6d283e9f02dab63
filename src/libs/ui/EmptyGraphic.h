#pragma once

#include "canvas/PressCatcher.h"

namespace Quenvale::GameCore {

using EmptyGraphic = Engine::PressCatcher;

}  // namespace Quenvale::GameCore
