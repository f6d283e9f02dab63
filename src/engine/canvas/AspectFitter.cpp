#include "canvas/AspectFitter.h"

#include <algorithm>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<AspectFitter> aspectFitterType;

Vector2 ParentSize(const SceneObject& object) {
  const RectTransform* parent = object.Parent() ? object.Parent()->FindRect() : nullptr;
  return parent ? parent->Size() : Vector2{};
}

}  // namespace

void AspectFitter::SetMode(Mode newMode) {
  mode = newMode;
  MarkChanged();
}

void AspectFitter::SetRatio(float widthByHeight) {
  ratio = widthByHeight;
  MarkChanged();
}

void AspectFitter::Describe(Fields& field) {
  ENGINE_FIELDS(field, mode, ratio);
}

void AspectFitter::AddInputs(LayoutInputs& inputs) {
  inputs.Add(Object().Rect().Size());
  inputs.Add(ParentSize(Object()));
}

void AspectFitter::LayOutHorizontally() {
  if (ratio <= 0) return;
  RectTransform& rect = Object().Rect();
  if (mode == Mode::HeightControlsWidth) rect.SetWidth(rect.Size().y * ratio);
  if (mode == Mode::FitInParent || mode == Mode::EnvelopeParent) FitToParent();
}

void AspectFitter::LayOutVertically() {
  RectTransform& rect = Object().Rect();
  if (mode == Mode::WidthControlsHeight && ratio > 0) rect.SetHeight(rect.Size().x / ratio);
}

void AspectFitter::FitToParent() {
  const Vector2 room = ParentSize(Object());
  const Vector2 byWidth{room.x, room.x / ratio};
  const Vector2 byHeight{room.y * ratio, room.y};
  const bool isWidthSmaller = byWidth.x < byHeight.x;
  RectTransform& rect = Object().Rect();
  rect.Fill();
  rect.SetSize(isWidthSmaller == (mode == Mode::FitInParent) ? byWidth : byHeight);
}

}  // namespace Engine
