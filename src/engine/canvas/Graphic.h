#pragma once

#include <optional>

#include "scene/Color.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

class Painter;

// What a canvas shows: a component that draws its object's rectangle. Children are drawn after their parents,
// later siblings over earlier ones.
class Graphic : public Component {
 public:
  Color GetColor() const { return color; }
  void SetColor(Color newColor) { color = newColor; }
  float Alpha() const { return color.a; }
  void SetAlpha(float alpha) { color.a = alpha; }

  // Whether presses end here or go through to what lies behind.
  bool CatchesInput() const { return catchesInput; }
  void SetCatchesInput(bool catches) { catchesInput = catches; }
  // For points in the rectangle. Graphics of other shapes override this.
  virtual bool IsHit(Vector2 localPoint) const { return true; }

  // Whether the graphic hides everything behind its rectangle.
  virtual bool IsOpaque() const { return false; }

  // An area, in local points, outside of which the graphic draws nothing; empty if unknown. While the area is
  // out of view, the graphic may be left out. If the area changes but the rectangle doesn't, call
  // MarkTreeChanged.
  virtual std::optional<Rectangle> Reach() const { return std::nullopt; }
  // Draws in local points, like Object().Rect().LocalRect().
  virtual void Draw(Painter& painter) = 0;

  // Makes this graphic look like `original`, which has the same type. Only copies the fields of Describe:
  // graphics that show more override this.
  virtual void CopyLooks(const Graphic& original);

  void Describe(Fields& field) override { ENGINE_FIELDS(field, color, catchesInput); }

 private:
  Color color;
  bool catchesInput = true;
};

}  // namespace Engine
