#include "navigation/fitting/safearea/SafeAreaData.h"

#include <algorithm>

#include "application/Application.h"
#include "device/Device.h"
#include "navigation/fitting/safearea/SafeAreaDataContainer.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::SafeArea {
namespace {

// Starts before the elements that ask for it.
const Engine::ComponentType<SafeAreaData> safeAreaDataType(-800);

}  // namespace

Engine::Rectangle ScreenSafeArea() {
  const Engine::SafeAreaInsets& insets = Engine::The<Engine::Device>().SafeArea();
  const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
  return {{static_cast<float>(insets.left), static_cast<float>(insets.bottom)},
          {screen.x - static_cast<float>(insets.right), screen.y - static_cast<float>(insets.top)}};
}

void SafeAreaData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scaleSelector, key, bottomSafeAreaFactor);
}

void SafeAreaData::OnStart() {
  SafeAreaDataContainer::Register(*this);
}

void SafeAreaData::SetKey(const std::string& newKey) {
  if (HasStarted()) SafeAreaDataContainer::Unregister(*this);
  key = newKey;
  if (HasStarted()) SafeAreaDataContainer::Register(*this);
}

Engine::Rectangle SafeAreaData::Area() const {
  Engine::Rectangle area = ScreenSafeArea();
  const auto width = static_cast<float>(Engine::The<Engine::Screen>().Width());
  const float inset = std::max(area.min.x, width - area.max.x);
  area.min.x = inset;
  area.max.x = width - inset;
  return area;
}

Engine::Ref<Resolutor::IScaleSelector> SafeAreaData::ScaleSelector() const {
  if (scaleSelector) return scaleSelector;
  return Object().Find<Resolutor::IScaleSelector>();
}

float SafeAreaData::ScaleFactor() const {
  const auto selector = ScaleSelector();
  return selector ? selector->CurrentScale() : 1;
}

}  // namespace Quenvale::SafeArea
