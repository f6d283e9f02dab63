/*
 * Runs a layout in two passes, horizontal and then vertical, so that heights can depend on widths
 * already set. Each pass finds the children again, lets the derived class measure them and then
 * has it arrange them. Measuring leaves its result in `wanted`, which layouts further up read
 * through SizeAlong. AddInputs gathers what the result depends on, so that an unchanged layout can
 * be skipped.
 */
#include "canvas/LayoutGroup.h"

#include <algorithm>

#include "scene/SceneObject.h"

namespace Engine {
namespace {

bool TakesPart(const SceneObject& child) {
  if (!child.IsActive() || child.IsDestroyed() || !child.FindRect()) return false;
  return std::ranges::none_of(child.Components(), [](const auto& component) {
    const LayoutSizes* sizes = component->FindLayoutSizes();
    return sizes && sizes->IgnoresLayout();
  });
}

// Anchors the child to the upper left corner, from which offsets count. The child doesn't move.
void HangOnUpperLeft(RectTransform& child) {
  constexpr Vector2 upperLeft{0, 1};
  if (child.AnchorMin() == upperLeft && child.AnchorMax() == upperLeft) return;
  // Read before the anchors change, because size delta and anchored position are relative to them.
  // With both anchors on one point, the size delta is the full size.
  const Vector3 position = child.LocalPosition();
  const Vector2 size = child.Size();
  child.SetAnchors(upperLeft, upperLeft);
  child.SetSizeDelta(size);
  child.SetLocalPosition(position);
}

}  // namespace

void LayoutGroup::Padding::Describe(Fields& field) {
  ENGINE_FIELDS(field, left, right, top, bottom);
}

void LayoutGroup::SetPadding(Padding newPadding) {
  padding = newPadding;
  MarkChanged();
}

void LayoutGroup::SetReversed(bool reversed) {
  isReversed = reversed;
  MarkChanged();
}

void LayoutGroup::Describe(Fields& field) {
  ENGINE_FIELDS(field, padding, alignment);
  field("reversed", isReversed);
}

void LayoutGroup::LayOutHorizontally() {
  FindChildren();
  MeasureHorizontally();
  ArrangeHorizontally();
}

void LayoutGroup::LayOutVertically() {
  FindChildren();
  MeasureVertically();
  ArrangeVertically();
}

void LayoutGroup::SetWanted(Axis axis, LayoutSize size) {
  LayoutSize& known = wanted[static_cast<std::size_t>(axis)];
  // Without this test, each layout run would mark the tree as changed, even when its result is the
  // same.
  if (known == size) return;
  known = size;
  MarkTreeChanged();
}

void LayoutGroup::FindChildren() {
  children.clear();
  for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
    const SceneObject& child = Object().Child(i);
    if (TakesPart(child)) children.push_back(child.FindRect());
  }
  // Turned round after filtering, so derived classes needn't know about the reversal.
  if (isReversed) std::reverse(children.begin(), children.end());
}

void LayoutGroup::AddInputs(LayoutInputs& inputs) {
  if (watchedRevision != Object().Revision()) {
    watchedRevision = Object().Revision();
    watched.Clear();
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
      const SceneObject& child = Object().Child(i);
      // Children that ignore the layout are watched too: their flag is part of the inputs, so the
      // layout runs again when it is cleared.
      if (child.IsActive() && !child.IsDestroyed() && child.FindRect()) watched.Watch(child);
    }
  }
  inputs.Add(watchedRevision);
  inputs.Add(Object().Rect().Size());
  watched.AddTo(inputs);
}

// Relies on the order of Alignment, three to a row. MiddleRight is 5: 5 % 3 = 2 gives 1
// horizontally, 5 / 3 = 1 gives 0.5 vertically.
float LayoutGroup::AlignmentAlong(Axis axis) const {
  const int place = static_cast<int>(alignment);
  return static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
}

// With a width of 100, padding of 10 left and 20 right, and centred content of 40, the room is 70
// and the start 10 + 30 * 0.5 = 25. Content longer than the room makes the difference negative and
// sticks out.
float LayoutGroup::StartOffset(Axis axis, float length) const {
  const float room = Along(axis, Object().Rect().Size()) - static_cast<float>(padding.Along(axis));
  return static_cast<float>(padding.Before(axis)) + (room - length) * AlignmentAlong(axis);
}

void LayoutGroup::Place(RectTransform& child, Axis axis, float offset) {
  HangOnUpperLeft(child);
  const Vector2 size = child.SizeDelta();
  Vector2 position = child.AnchoredPosition();
  if (axis == Axis::Horizontal) {
    position.x = offset + size.x * child.Pivot().x;
  } else {
    // Offsets grow downwards but y grows upwards, and the pivot counts from the lower edge. At
    // offset 10, a height of 20 with its pivot at 0.5 gives -20.
    position.y = -offset - size.y * (1 - child.Pivot().y);
  }
  child.SetAnchoredPosition(position);
}

void LayoutGroup::Place(RectTransform& child, Axis axis, float offset, float length) {
  HangOnUpperLeft(child);
  Vector2 size = child.SizeDelta();
  Along(axis, size) = length;
  child.SetSizeDelta(size);
  // Comes after the new size, from which the other overload works out where the pivot lies.
  Place(child, axis, offset);
}

}  // namespace Engine
