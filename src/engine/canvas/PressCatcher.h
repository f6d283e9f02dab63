#pragma once

#include "canvas/Graphic.h"

namespace Engine {

// Takes presses on its object's rectangle without showing anything.
class PressCatcher final : public Graphic {
 public:
  void Draw(Painter&) override {}
};

}  // namespace Engine
