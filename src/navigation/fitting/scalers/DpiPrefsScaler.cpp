#include "navigation/fitting/scalers/DpiPrefsScaler.h"

#include "navigation/fitting/atlases/UICache.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Scaling {
namespace {

const Engine::ComponentType<DpiPrefsScaler> dpiPrefsScalerType(-900);

}  // namespace

void DpiPrefsScaler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, selectorPrefs);
}

float DpiPrefsScaler::CurrentScale() const {
  const auto scale = selectorPrefs->CurrentScale();
  return static_cast<float>(scale == Resolutor::Scale::Undefined ? Resolutor::ScaleUtils::minScale : scale);
}

void DpiPrefsScaler::DetectScale(bool) {
  if (started) return;
  started = true;
  UICache::Instance().RegisterSelector(key, Engine::Ref<DpiPrefsScaler>(*this));
  selectorPrefs->DetectScale();
}

}  // namespace Quenvale::GameCore::Scaling
