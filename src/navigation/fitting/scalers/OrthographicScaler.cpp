#include "navigation/fitting/scalers/OrthographicScaler.h"

#include <algorithm>
#include <cmath>

#include "device/Device.h"
#include "navigation/fitting/scalers/ScreenRatio.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Scaling {
namespace {

const Engine::ComponentType<OrthographicScaler> orthographicScalerType(-900);

float UnitsAnInch(OrthographicScaler::Unit unit) {
  using enum OrthographicScaler::Unit;
  switch (unit) {
    case Centimeters:
      return 2.54f;
    case Millimeters:
      return 25.4f;
    case Inches:
      return 1;
    case Points:
      return 72;
    case Picas:
      return 6;
  }
  return 1;
}

}  // namespace

void OrthographicScaler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, uiScaleMode, referencePixelsPerUnit, scaleFactor, referenceResolution, screenMatchMode,
                matchWidthOrHeight, centerizePosition, physicalUnit, fallbackScreenDPI, defaultSpriteDPI);
}

Engine::Vector2 OrthographicScaler::ScreenSize() const {
  return Engine::The<Engine::Screen>().Size() / ScreenScale();
}

void OrthographicScaler::OnCreated() {
  camera = Object().Find<Engine::Camera>();
  Handle();
  if (!centerizePosition) return;
  auto& transform = Object().GetTransform();
  transform.SetLocalPosition({ScreenSize() / 2, transform.LocalPosition().z});
}

void OrthographicScaler::OnEnabled() {
  camera = Object().Find<Engine::Camera>();
  Handle();
}

void OrthographicScaler::OnDisabled() {
  SetScale(1);
  SetReferencePixelsPerUnit(100);
}

void OrthographicScaler::Handle() {
  if (!camera) return;
  switch (uiScaleMode) {
    case ScaleMode::ConstantPixelSize:
      return HandleConstantPixelSize();
    case ScaleMode::ScaleWithScreenSize:
      return HandleScaleWithScreenSize();
    case ScaleMode::ConstantPhysicalSize:
      return HandleConstantPhysicalSize();
  }
}

void OrthographicScaler::HandleConstantPixelSize() {
  SetScale(scaleFactor);
  SetReferencePixelsPerUnit(referencePixelsPerUnit);
}

void OrthographicScaler::HandleScaleWithScreenSize() {
  const Engine::Vector2 ratio = ScreenRatio(referenceResolution);
  switch (screenMatchMode) {
    case ScreenMatchMode::MatchWidthOrHeight: {
      // Mixes the logarithms: half way between the factors 2 and 0.5 must be 1.
      const float match = std::clamp(matchWidthOrHeight, 0.0f, 1.0f);
      SetScale(std::exp2(Engine::Lerp(std::log2(ratio.x), std::log2(ratio.y), match)));
      break;
    }
    case ScreenMatchMode::Expand:
      SetScale(std::min(ratio.x, ratio.y));
      break;
    case ScreenMatchMode::Shrink:
      SetScale(std::max(ratio.x, ratio.y));
      break;
  }
  SetReferencePixelsPerUnit(referencePixelsPerUnit);
}

void OrthographicScaler::HandleConstantPhysicalSize() {
  const float density = Engine::The<Engine::Device>().Density();
  const float units = UnitsAnInch(physicalUnit);
  SetScale((density == 0 ? fallbackScreenDPI : density) / units);
  SetReferencePixelsPerUnit(units * referencePixelsPerUnit / defaultSpriteDPI);
}

void OrthographicScaler::SetScale(float scale) {
  const auto height = static_cast<float>(Engine::The<Engine::Screen>().Height());
  if (camera) camera->SetOrthographicSize(height / (2 * scale));
  prevOrthographicSize = scale;
}

}  // namespace Quenvale::GameCore::Scaling
