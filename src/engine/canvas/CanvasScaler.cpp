#include "canvas/CanvasScaler.h"

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

// CanvasScaler hooks run right after Canvas hooks, before others ask for sizes.
const ComponentType<CanvasScaler> canvasScalerType(-999);

}  // namespace

float CanvasScaler::ScaleFactor() const {
  return Choose();
}

void CanvasScaler::SetScaleFactor(float factor) {
  scaleFactor = factor;
  Apply();
}

void CanvasScaler::SetMode(Mode newMode) {
  mode = newMode;
  Apply();
}

void CanvasScaler::SetReferenceResolution(Vector2 resolution) {
  referenceResolution = resolution;
  Apply();
}

void CanvasScaler::SetWidthOrHeight(float share) {
  widthOrHeight = share;
  Apply();
}

float CanvasScaler::Choose() const {
  if (mode == Mode::ConstantFactor) return scaleFactor;
  const Vector2 screen = The<Screen>().Size();
  const float width = screen.x / referenceResolution.x;
  const float height = screen.y / referenceResolution.y;
  if (match == Match::Expand) return std::min(width, height);
  if (match == Match::Shrink) return std::max(width, height);
  // Mixes logarithms, so that half way between double and half size is the normal size.
  return std::exp2(Lerp(std::log2(width), std::log2(height), std::clamp(widthOrHeight, 0.0f, 1.0f)));
}

void CanvasScaler::Apply() {
  if (const auto canvas = Object().Find<Canvas>()) canvas->SetScaleFactor(Choose());
}

void CanvasScaler::Describe(Fields& field) {
  ENGINE_FIELDS(field, mode, match, scaleFactor, referenceResolution, widthOrHeight);
}

}  // namespace Engine
