#include "navigation/fitting/scalers/SafeAreaCanvasScaler.h"

#include <algorithm>

#include "navigation/fitting/atlases/UICache.h"
#include "navigation/fitting/scalers/ScreenRatio.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Scaling {
namespace {

const Engine::ComponentType<SafeAreaCanvasScaler> safeAreaCanvasScalerType(-900);

}  // namespace

void SafeAreaCanvasScaler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, referenceResolution, minScale);
}

void SafeAreaCanvasScaler::Detect() {
  UICache::Instance().RegisterSelector(key, Engine::Ref<SafeAreaCanvasScaler>(*this));
  currentScale = std::max(SmallerScreenRatio(referenceResolution), minScale);
}

}  // namespace Quenvale::GameCore::Scaling
