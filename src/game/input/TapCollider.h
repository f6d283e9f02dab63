#pragma once

#include "input/PointerEvents.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// Makes the rectangle of its object round to the touch: only the ellipse that fills it is pressed.
class TapCollider final : public Engine::Component, public Engine::PressFilter {
 public:
  bool TakesPressAt(Engine::Vector2 screenPoint) const override;
};

}  // namespace Quenvale::Emberfield
