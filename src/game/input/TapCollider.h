#pragma once

#include "input/PointerEvents.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// Takes presses only inside the ellipse that fills the rectangle of its object.
class TapCollider final : public Engine::Component, public Engine::PressFilter {
 public:
  bool TakesPressAt(Engine::Vector2 screenPoint) const override;
};

}  // namespace Quenvale::Emberfield
