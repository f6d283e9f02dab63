#include "navigation/fitting/safearea/SafeAreaSidedElements.h"

#include "canvas/LayoutElement.h"
#include "canvas/LayoutGroup.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::SafeArea {
namespace {

const Engine::ComponentType<SafeAreaOffset> safeAreaOffsetType;
const Engine::ComponentType<SafeAreaNegativeOffset> safeAreaNegativeOffsetType;
const Engine::ComponentType<SafeAreaPos> safeAreaPosType;
const Engine::ComponentType<SafeAreaNegativePos> safeAreaNegativePosType;
const Engine::ComponentType<SafeAreaSize> safeAreaSizeType;
const Engine::ComponentType<SafeAreaLayoutElementSize> safeAreaLayoutElementSizeType;
const Engine::ComponentType<SafeAreaLayoutGroup> safeAreaLayoutGroupType;
const Engine::ComponentType<SafeAreaNegativeLayoutGroup> safeAreaNegativeLayoutGroupType;

void MoveEdges(Engine::RectTransform& rect, const Insets& inwards) {
  rect.SetOffsetMin(rect.OffsetMin() + Engine::Vector2{inwards.left, inwards.bottom});
  rect.SetOffsetMax(rect.OffsetMax() - Engine::Vector2{inwards.right, inwards.top});
}

void Move(Engine::RectTransform& rect, const Insets& away) {
  const Engine::Vector2 way{away.left - away.right, away.bottom - away.top};
  rect.SetAnchoredPosition(rect.AnchoredPosition() + way);
}

Engine::Vector2 GrowthBy(const Insets& insets) {
  return {insets.left + insets.right, insets.top + insets.bottom};
}

void Widen(Engine::LayoutGroup& group, const Insets& insets) {
  Engine::LayoutGroup::Padding padding = group.GetPadding();
  padding.left += static_cast<int>(insets.left);
  padding.right += static_cast<int>(insets.right);
  padding.top += static_cast<int>(insets.top);
  padding.bottom += static_cast<int>(insets.bottom);
  group.SetPadding(padding);
}

}  // namespace

void SafeAreaOffset::UpdatePaddings() {
  MoveEdges(Rect(), SelectedInsets());
}

void SafeAreaNegativeOffset::UpdatePaddings() {
  MoveEdges(Rect(), -SelectedInsets());
}

void SafeAreaPos::UpdatePaddings() {
  Move(Rect(), SelectedInsets());
}

void SafeAreaNegativePos::UpdatePaddings() {
  Move(Rect(), -SelectedInsets());
}

void SafeAreaSize::UpdatePaddings() {
  Rect().SetSizeDelta(Rect().SizeDelta() + GrowthBy(SelectedInsets()));
}

void SafeAreaLayoutElementSize::UpdatePaddings() {
  auto& element = Object().Get<Engine::LayoutElement>();
  element.SetMinimumSize(element.MinimumSize() + GrowthBy(SelectedInsets()));
}

void SafeAreaLayoutGroup::UpdatePaddings() {
  Widen(Object().Get<Engine::LayoutGroup>(), SelectedInsets());
}

void SafeAreaNegativeLayoutGroup::UpdatePaddings() {
  Widen(Object().Get<Engine::LayoutGroup>(), -SelectedInsets());
}

}  // namespace Quenvale::SafeArea
