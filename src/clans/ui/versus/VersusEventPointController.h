#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// A point of the map.
class VersusEventPointController final : public Engine::Component {};

}  // namespace Quenvale::Clans
