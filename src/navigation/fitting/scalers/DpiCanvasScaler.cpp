#include "navigation/fitting/scalers/DpiCanvasScaler.h"

#include "navigation/fitting/atlases/UICache.h"
#include "navigation/fitting/scalers/ScreenRatio.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Scaling {
namespace {

// Created after the canvas and the components that write the key, but before components that need sizes.
const Engine::ComponentType<DpiCanvasScaler> dpiCanvasScalerType(-900);

}  // namespace

void DpiCanvasScaler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, referenceResolution);
}

Resolutor::Scale DpiCanvasScaler::GraphicScale() const {
  return Resolutor::ScaleUtils::Fitting(CurrentScale());
}

void DpiCanvasScaler::DetectScale(bool) {
  if (started) return;
  started = true;
  UICache::Instance().RegisterSelector(key, Engine::Ref<DpiCanvasScaler>(*this));
  scaler = Object().Get<Engine::CanvasScaler>();
  const int fitting = static_cast<int>(SmallerScreenRatio(referenceResolution));
  scaler->SetMode(Engine::CanvasScaler::Mode::ConstantFactor);
  scaler->SetScaleFactor(fitting < 3 ? 2.0f : static_cast<float>(fitting));
}

}  // namespace Quenvale::GameCore::Scaling
