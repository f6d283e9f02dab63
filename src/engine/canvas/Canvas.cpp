#include "canvas/Canvas.h"

#include "application/Application.h"
#include "pictures/Camera.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

// Canvas hooks run first, since other components may ask for sizes in theirs.
const ComponentType<Canvas> canvasType(-1000);

}  // namespace

Ref<Canvas> Canvas::RootOf(const SceneObject& object) {
  Ref<Canvas> root;
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    if (auto found = above->Find<Canvas>()) root = found;
  }
  return root;
}

bool Canvas::IsRoot() const {
  const SceneObject* parent = Object().Parent();
  return !parent || !RootOf(*parent);
}

Placement Canvas::View() const {
  const Ref<Canvas> root = RootOf(Object());
  const Canvas& outer = root ? *root : *this;
  if (outer.mode == Mode::Overlay) return {};
  const Ref<Camera> seenBy = outer.camera ? outer.camera : Camera::Main();
  return seenBy ? seenBy->WorldToScreen() : Placement{};
}

void Canvas::SetMode(Mode newMode) {
  mode = newMode;
  if (Object().IsActive()) FitToScreen();
}

void Canvas::SetCamera(Ref<Camera> newCamera) {
  camera = std::move(newCamera);
  if (Object().IsActive()) FitToScreen();
}

void Canvas::SetScaleFactor(float factor) {
  scaleFactor = factor;
  if (Object().IsActive()) FitToScreen();
}

void Canvas::FitToScreen() {
  if (mode == Mode::World || scaleFactor <= 0 || !IsRoot()) return;
  const Vector2 screen = The<Screen>().Size();
  const Placement toWorld = View().Inverse();
  RectTransform& rect = Object().Rect();
  rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  rect.SetPivot({0.5f, 0.5f});
  rect.SetSizeDelta(screen / scaleFactor);
  rect.SetLocalScale(scaleFactor * toWorld.right.x);
  rect.SetPosition({toWorld.Apply(screen * 0.5f), rect.Position().z});
}

void Canvas::OnCreated() {
  FitToScreen();
}

void Canvas::OnEnabled() {
  The<Canvases>().canvases.push_back(this);
}

void Canvas::OnDisabled() {
  std::erase(The<Canvases>().canvases, this);
}

void Canvas::Describe(Fields& field) {
  ENGINE_FIELDS(field, mode, sortingOrder, overridesSorting, scaleFactor);
}

}  // namespace Engine
