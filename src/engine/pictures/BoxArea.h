#pragma once

#include "pictures/WorldGraphic.h"

namespace Engine {

// An invisible rectangle in the world that takes presses. Graphics that are drawn later can take them first.
class BoxArea final : public WorldGraphic {
 public:
  // In local points.
  const Rectangle& Box() const { return box; }
  void SetBox(const Rectangle& newBox) { box = newBox; }

  void Draw(Painter&) override {}
  bool IsHit(Vector2 localPoint) const override { return box.Contains(localPoint); }
  void Describe(Fields& field) override;

 private:
  Rectangle box{{-0.5f, -0.5f}, {0.5f, 0.5f}};
};

}  // namespace Engine
