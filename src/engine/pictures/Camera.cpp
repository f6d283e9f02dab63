#include "pictures/Camera.h"

#include "application/Application.h"
#include "pictures/Screen.h"
#include "pictures/WorldGraphics.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<Camera> cameraType;

}  // namespace

Camera::Camera() {
  The<WorldGraphics>().Enter(*this);
}

Camera::~Camera() {
  // At the program's end, WorldGraphics may be gone already.
  if (Application::Current().Has<WorldGraphics>()) The<WorldGraphics>().Leave(*this);
}

Ref<Camera> Camera::Main() {
  return The<WorldGraphics>().MainCamera();
}

Placement Camera::WorldToScreen() const {
  const Vector2 screen = The<Screen>().Size();
  const float scale = screen.y / (2 * orthographicSize);
  const Vector2 position = Object().GetTransform().Position().Flat();
  return {{scale, 0}, {0, scale}, screen * 0.5f - position * scale};
}

Rectangle Camera::View() const {
  const Vector2 screen = The<Screen>().Size();
  const Vector2 half{orthographicSize * screen.x / screen.y, orthographicSize};
  const Vector2 position = Object().GetTransform().Position().Flat();
  return {position - half, position + half};
}

void Camera::Describe(Fields& field) {
  ENGINE_FIELDS(field, orthographicSize, order, clearColor);
}

}  // namespace Engine
