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

// Puts the rectangles below its object on the screen. On an overlay canvas world positions are screen pixels,
// and sizes inside are pixels divided by the scale factor. One for the camera fills what its camera sees, by
// itself the main one, and one in the world stands there like anything else; both are drawn behind the
// overlays.
class Canvas final : public Component {
 public:
  enum class Mode { Overlay, Camera, World };

  Mode GetMode() const { return mode; }
  void SetMode(Mode newMode);
  void SetCamera(Ref<Camera> newCamera);
  int SortingOrder() const { return sortingOrder; }
  void SetSortingOrder(int order) { sortingOrder = order; }
  // On a canvas within a canvas: draws by its own order instead of its parent's.
  bool OverridesSorting() const { return overridesSorting; }
  void SetOverridesSorting(bool overrides) { overridesSorting = overrides; }
  float ScaleFactor() const { return scaleFactor; }
  void SetScaleFactor(float factor);

  // The outermost canvas on or above an object.
  static Ref<Canvas> RootOf(const SceneObject& object);
  // From the world's points to the screen's pixels, for what is on this canvas.
  Placement View() const;

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Canvases;

  bool IsRoot() const;
  // Whether it is drawn in its own place and not within the canvas above.
  bool IsLayer() const { return overridesSorting || IsRoot(); }
  void FitToScreen();

  Mode mode = Mode::Overlay;
  Ref<Camera> camera;
  int sortingOrder = 0;
  bool overridesSorting = false;
  float scaleFactor = 1;
};
ENGINE_NAMES(Canvas::Mode, Overlay, Camera, World)

// All canvases together, from back to front.
class Canvases {
 public:
  // Behind them the world, if there is one. What a full page hides is left out.
  void Draw(Painter& painter, WorldGraphics* world = nullptr);
  // The topmost graphic that takes a press at this screen point; none where a press reaches the world.
  Ref<Graphic> FindHit(Vector2 screenPoint) const;
  // Whether a press on the object would reach it: visible, not covered, not locked by a group.
  bool IsReachable(const SceneObject& object) const { return FindPressPoint(object).has_value(); }
  // The screen point for such a press, in the middle of what is visible of the object.
  std::optional<Vector2> FindPressPoint(const SceneObject& object) const;

  // Canvases that hang on the camera follow it; a part of the layout step.
  void FollowCamera();

 private:
  friend class Canvas;

  // Those with a place of their own, from back to front.
  const std::vector<Canvas*>& Layers() const;

  std::vector<Canvas*> canvases;        // all that run
  mutable std::vector<Canvas*> layers;  // kept for its memory
};

}  // namespace Engine
