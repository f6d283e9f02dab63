#pragma once

#include "scene/Color.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

// Shows the part of the world around its object on the whole screen.
class Camera final : public Component {
 public:
  Camera();
  ~Camera() override;

  // The active camera that draws first; empty if no camera is active.
  static Ref<Camera> Main();

  // Half the height of what the camera shows, in units of the world.
  float OrthographicSize() const { return orthographicSize; }
  void SetOrthographicSize(float size) { orthographicSize = size; }
  // Cameras with a lower order draw first.
  int Order() const { return order; }
  void SetOrder(int newOrder) { order = newOrder; }
  // Covers what was drawn before, unless the colour is transparent.
  Color ClearColor() const { return clearColor; }
  void SetClearColor(Color color) { clearColor = color; }

  Placement WorldToScreen() const;
  Vector2 ToScreen(Vector2 worldPoint) const { return WorldToScreen().Apply(worldPoint); }
  Vector2 ToWorld(Vector2 screenPoint) const { return WorldToScreen().Inverse().Apply(screenPoint); }
  // The part of the world that it shows.
  Rectangle View() const;

  void Describe(Fields& field) override;

 private:
  float orthographicSize = 5;
  int order = 0;
  Color clearColor = Color::Clear();
};

}  // namespace Engine
