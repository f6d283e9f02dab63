#pragma once

#include <optional>
#include <vector>

#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

class Camera;
class Graphic;
class Painter;
class WorldGraphics;

// Shows the UI objects below its own object. On an overlay canvas, world positions are screen pixels, and
// sizes are pixels divided by the scale factor. A camera canvas fills what its camera sees, by default the
// main camera. A world canvas has its own place in the world. Overlays are in front of all others.
class Canvas final : public Component {
 public:
  enum class Mode { Overlay, Camera, World };

  Mode GetMode() const { return mode; }
  void SetMode(Mode newMode);
  void SetCamera(Ref<Camera> newCamera);
  int SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(int order) { sortingOrder = order; }
  // Whether a canvas inside another one is drawn by its own order, not as a part of the outer one.
  bool OverridesSorting() const { return overridesSorting; }
  void SetOverridesSorting(bool overrides) { overridesSorting = overrides; }
  float ScaleFactor() const { return scaleFactor; }
  void SetScaleFactor(float factor);

  // The outermost canvas on or above an object.
  static Ref<Canvas> RootOf(const SceneObject& object);
  // Converts world points on this canvas to screen pixels.
  Placement View() const;

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Canvases;

  bool IsRoot() const;
  // Whether the canvas is drawn by itself, not as a part of an outer one.
  bool IsLayer() const { return overridesSorting || IsRoot(); }
  void FitToScreen();

  Mode mode = Mode::Overlay;
  Ref<Camera> camera;
  int sortingOrder = 0;
  bool overridesSorting = false;
  float scaleFactor = 1;
};
ENGINE_NAMES(Canvas::Mode, Overlay, Camera, World)

// Draws all canvases and finds what a press hits.
class Canvases {
 public:
  // Draws `world`, if given, behind the canvases. Leaves out what a graphic that fills the screen hides.
  void Draw(Painter& painter, WorldGraphics* world = nullptr);
  // The topmost graphic that takes a press at this screen point; null if no graphic does.
  Ref<Graphic> FindHit(Vector2 screenPoint) const;
  // Whether presses reach the object: it is visible, not covered, and not locked by a CanvasGroup.
  bool IsReachable(const SceneObject& object) const { return FindPressPoint(object).has_value(); }
  // The middle of the object's visible part, in screen pixels; empty if it can't be pressed there.
  std::optional<Vector2> FindPressPoint(const SceneObject& object) const;

  // Moves camera canvases with their cameras, in the layout step.
  void FollowCamera();

 private:
  friend class Canvas;

  // The canvases with IsLayer(), from back to front.
  const std::vector<Canvas*>& Layers() const;

  std::vector<Canvas*> canvases;        // all that are enabled
  mutable std::vector<Canvas*> layers;  // kept to reuse its memory
};

}  // namespace Engine
