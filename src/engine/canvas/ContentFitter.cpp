#include "canvas/ContentFitter.h"

#include <cmath>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {
const ComponentType<ContentFitter> contentFitterType;
}

void ContentFitter::SetVerticalFit(Fit fit) {
  vertical = fit;
  MarkChanged();
}

void ContentFitter::Describe(Fields& field) {
  ENGINE_FIELDS(field, horizontal, vertical);
}

void ContentFitter::AddInputs(LayoutInputs& inputs) {
  if (own.IsEmpty()) own.Watch(Object());
  own.AddTo(inputs);
}

void ContentFitter::FitAlong(Axis axis, Fit fit) {
  if (fit == Fit::Unconstrained) return;
  const LayoutSize wanted = WantedSize(Object(), axis);
  const float length = fit == Fit::Minimum ? wanted.minimum : wanted.preferred;
  Vector2 size = Object().Rect().Size();
  // Ignores rounding errors, which would start the layout again each time.
  if (std::abs(Along(axis, size) - length) < 0.001f) return;
  Along(axis, size) = length;
  Object().Rect().SetSize(size);
}

}  // namespace Engine
