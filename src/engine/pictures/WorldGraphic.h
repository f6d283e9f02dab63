#pragma once

#include "pictures/SortingLayer.h"
#include "scene/Color.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

class Painter;

// A component that cameras show in the world, at its object's place. Graphics are drawn in the order of their
// sorting layers, then of their sorting orders. If both are equal, the one with the smaller z is in front,
// then the later one in the tree.
class WorldGraphic : public Component {
 public:
  WorldGraphic();
  ~WorldGraphic() override;

  Color GetColor() const { return color; }
  void SetColor(Color newColor) { color = newColor; }
  float Alpha() const { return color.a; }
  void SetAlpha(float alpha) { color.a = alpha; }

  SortingLayer GetSortingLayer() const { return sortingLayer; }
  void SetSortingLayer(SortingLayer layer) { sortingLayer = layer; }
  int SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(int order) { sortingOrder = order; }

  // Draws in local points, and need not restore the painter's state.
  virtual void Draw(Painter& painter) = 0;
  // Whether it takes a press at this point. Most graphics let all presses through.
  virtual bool IsHit(Vector2 localPoint) const { return false; }

  void Describe(Fields& field) override;

 private:
  Color color;
  SortingLayer sortingLayer;
  int sortingOrder = 0;
};

}  // namespace Engine
