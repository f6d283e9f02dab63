#pragma once

#include "pictures/SortingLayer.h"
#include "scene/Color.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

class Painter;

// What cameras show: a component that draws in the world, at its object's place. It is drawn in the order of
// the sorting layers, on a layer by the sorting order, among equals the nearer one (with the smaller z) and
// then the later one in the tree over the others.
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

  // In local points. The painter's state may be left changed.
  virtual void Draw(Painter& painter) = 0;
  // Whether a press there ends here; most graphics let all presses through.
  virtual bool IsHit(Vector2 localPoint) const { return false; }

  void Describe(Fields& field) override;

 private:
  Color color;
  SortingLayer sortingLayer;
  int sortingOrder = 0;
};

}  // namespace Engine
