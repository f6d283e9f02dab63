#include "navigation/fitting/safearea/SafeAreaElement.h"

#include <algorithm>

#include "application/Application.h"
#include "navigation/fitting/safearea/SafeAreaDataContainer.h"
#include "pictures/Screen.h"
#include "scene/Operation.h"
#include "scene/SceneObject.h"

namespace Quenvale::SafeArea {

void SafeAreaElement::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, inAwake, dataKey);
  field("onPaddingsUpdate", OnPaddingsUpdate);
}

void SafeAreaElement::OnCreated() {
  if (inAwake) Apply();
}

void SafeAreaElement::OnStart() {
  if (!inAwake) Apply();
}

void SafeAreaElement::Apply() {
  if (const auto data = SafeAreaDataContainer::TryGetData(dataKey)) {
    safeArea = data->Area();
    scaleFactor = data->ScaleFactor();
    bottomSafeAreaFactor = data->BottomSafeAreaFactor();
  } else {
    safeArea = ScreenSafeArea();
  }
  UpdatePaddings();
}

Engine::RectTransform& SafeAreaElement::Rect() const {
  return Object().Rect();
}

float SafeAreaElement::TopOffset() const {
  return (Engine::The<Engine::Screen>().Size().y - safeArea.max.y) / scaleFactor;
}

float SafeAreaElement::RightOffset() const {
  return (Engine::The<Engine::Screen>().Size().x - safeArea.max.x) / scaleFactor;
}

void SidedSafeAreaElement::Describe(Engine::Fields& field) {
  SafeAreaElement::Describe(field);
  ENGINE_FIELDS(field, sides);
}

Insets SidedSafeAreaElement::SelectedInsets() const {
  const auto at = [this](SafeAreaSide side, float inset) {
    return std::ranges::find(sides, side) == sides.end() ? 0 : inset;
  };
  return {at(SafeAreaSide::Left, LeftOffset()), at(SafeAreaSide::Right, RightOffset()),
          at(SafeAreaSide::Top, TopOffset()), at(SafeAreaSide::Bottom, BottomOffset())};
}

}  // namespace Quenvale::SafeArea
