/*
 * Decides for each drag whether the object's own helper or the scroll view above it gets the
 * events. While a drag is only possible, both can be told. When it begins, one receiver is chosen
 * by the direction of the movement, and routeToParent holds that choice until the drag has ended.
 */
#include "libs/ui/NestedScrollDrag.h"

#include <cmath>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<NestedScrollDrag> nestedScrollDragType;
}

void NestedScrollDrag::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, vertical, horizontal);
}

void NestedScrollDrag::OnStart() {
  dragHelper = Object().Find<INestedDragHelper>();
  parentScrollRect = Object().FindAbove<Engine::ScrollView>();
  if (parentScrollRect) parentScrollRectHelpers = parentScrollRect->Object().All<INestedDragHelper>();
}

void NestedScrollDrag::OnPotentialDrag(const Engine::PointerEvent& event) {
  TellParent(event, &Engine::ScrollView::OnPotentialDrag, &INestedDragHelper::OnInitializePotentialDrag);
  // Asked again for each possible drag, so a helper may change its answer between drags.
  canInteract = dragHelper && dragHelper->CanInteract();
  if (canInteract) dragHelper->OnInitializePotentialDrag(event);
}

void NestedScrollDrag::OnBeginDrag(const Engine::PointerEvent& event) {
  // Decided once for each drag, so that a finger that turns midway doesn't split the drag between
  // two receivers.
  routeToParent = parentScrollRect && IsForParent(event);
  Tell(event, &Engine::ScrollView::OnBeginDrag, &INestedDragHelper::OnBeginDrag);
}

void NestedScrollDrag::OnDrag(const Engine::PointerEvent& event) {
  Tell(event, &Engine::ScrollView::OnDrag, &INestedDragHelper::OnDrag);
}

void NestedScrollDrag::OnEndDrag(const Engine::PointerEvent& event) {
  Tell(event, &Engine::ScrollView::OnEndDrag, &INestedDragHelper::OnEndDrag);
  routeToParent = false;
}

// With only `horizontal` set, a way of (3, -10) goes to the parent, as 3 < 10, and (10, 3) stays
// with the object. An exact diagonal meets neither comparison, so it stays too if the helper can
// interact.
bool NestedScrollDrag::IsForParent(const Engine::PointerEvent& event) const {
  const Engine::Vector2 way = event.position - event.pressPosition;
  const float sideways = std::abs(way.x);
  const float upwards = std::abs(way.y);
  return !canInteract || (!horizontal && sideways > upwards) || (!vertical && sideways < upwards);
}

// `scroll` and `help` have to name the same stage of the drag, one for the scroll view and one for
// its helpers.
void NestedScrollDrag::TellParent(const Engine::PointerEvent& event, ScrollCall scroll, HelperCall help) {
  if (!parentScrollRect) return;
  (*parentScrollRect.*scroll)(event);
  for (const auto& helper : parentScrollRectHelpers) {
    if (helper) (*helper.*help)(event);
  }
}

void NestedScrollDrag::Tell(const Engine::PointerEvent& event, ScrollCall scroll, HelperCall help) {
  if (routeToParent) {
    TellParent(event, scroll, help);
  } else if (dragHelper) {
    (*dragHelper.*help)(event);
  }
}

}  // namespace Quenvale::GameCore
