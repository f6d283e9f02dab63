#pragma once

#include "canvas/Graphic.h"

namespace Engine {

// Takes presses on its object's rectangle without showing anything.
class PressCatcher final : public Graphic {
 public:
  std::optional<Rectangle> Reach() const override { return Rectangle{}; }
  void Draw(Painter&) override {}
};

}  // namespace Engine
