#pragma once

#include "scene/Component.h"

namespace Engine {

class Graphic;
class Painter;

// Puts the rectangles below its object on the screen. On an overlay canvas world positions are screen pixels,
// and sizes inside are pixels divided by the scale factor.
class Canvas final : public Component {
 public:
  enum class Mode { Overlay, Camera, World };

  Mode GetMode() const { return mode; }
  int SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(int order) { sortingOrder = order; }
  // On a canvas within a canvas: draws by its own order instead of its parent's.
  bool OverridesSorting() const { return overridesSorting; }
  void SetOverridesSorting(bool overrides) { overridesSorting = overrides; }
  float ScaleFactor() const { return scaleFactor; }
  void SetScaleFactor(float factor);

  // The outermost canvas above an object.
  static Ref<Canvas> RootOf(const SceneObject& object);

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void FitToScreen();

  Mode mode = Mode::Overlay;
  int sortingOrder = 0;
  bool overridesSorting = false;
  float scaleFactor = 1;
};
ENGINE_NAMES(Canvas::Mode, Overlay, Camera, World)

// All canvases together, from back to front.
class Canvases {
 public:
  void Draw(Painter& painter);
  // The topmost graphic that takes a press at this screen point; none where a press reaches the world.
  Ref<Graphic> FindHit(Vector2 screenPoint) const;
  // Whether a press on the object would reach it: visible, not covered, not locked by a group.
  bool IsReachable(const SceneObject& object) const;
};

}  // namespace Engine
