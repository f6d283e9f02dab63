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
  // The point lies in the rectangle; a graphic can be choosier.
  virtual bool IsHit(Vector2 localPoint) const { return true; }

  // Whether it hides all that lies behind its rectangle.
  virtual bool IsOpaque() const { return false; }

  // The area outside of which it draws nothing, in local points; none if nobody can tell. Whatever lies out
  // of sight with all of it is not drawn. If it grows, the graphic says so by MarkTreeChanged.
  virtual std::optional<Rectangle> Reach() const { return std::nullopt; }
  // In local points: the rectangle is Object().Rect().LocalRect().
  virtual void Draw(Painter& painter) = 0;

  // Looks like another one of its type from now on. What its fields say is copied; a graphic that shows more
  // than that overrides this.
  virtual void CopyLooks(const Graphic& original);

  void Describe(Fields& field) override { ENGINE_FIELDS(field, color, catchesInput); }

 private:
  Color color;
  bool catchesInput = true;
};

}  // namespace Engine
