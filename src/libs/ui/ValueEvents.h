#pragma once

#include <cstdint>
#include <string>

#include "events/Event.h"

// Events with one value. Designers name their listeners in scenes and templates (scene/Operation.h).
namespace Quenvale::GameCore {

using IntValueEvent = Engine::Event<std::int32_t>;
using FloatValueEvent = Engine::Event<float>;
using BoolValueEvent = Engine::Event<bool>;
using StringValueEvent = Engine::Event<const std::string&>;

}  // namespace Quenvale::GameCore
