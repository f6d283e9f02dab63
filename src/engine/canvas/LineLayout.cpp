/*
 * Measures and arranges children along `direction` and across it. Along the line their sizes add
 * up; across it the largest one counts. Measure stores the totals with SetWanted and ArrangeInLine
 * reads them back, so an axis must be measured before it is arranged, with the same children. Both
 * steps take each child's size from SizeOf, which keeps the totals and the single sizes in
 * agreement.
 */
#include "canvas/LineLayout.h"

#include <algorithm>

#include "canvas/HorizontalLayout.h"
#include "canvas/VerticalLayout.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<HorizontalLayout> horizontalLayoutType;
const ComponentType<VerticalLayout> verticalLayoutType;

}  // namespace

void LineLayout::SetSpacing(float newSpacing) {
  spacing = newSpacing;
  MarkChanged();
}

void LineLayout::SetControlsChildren(bool width, bool height) {
  controlsWidth = width;
  controlsHeight = height;
  MarkChanged();
}

void LineLayout::SetExpandsChildren(bool width, bool height) {
  expandsWidth = width;
  expandsHeight = height;
  MarkChanged();
}

void LineLayout::Describe(Fields& field) {
  LayoutGroup::Describe(field);
  ENGINE_FIELDS(field, spacing, controlsWidth, controlsHeight, expandsWidth, expandsHeight);
}

LayoutSize LineLayout::SizeOf(const RectTransform& child, Axis axis) const {
  const float own = Along(axis, child.Size());
  // A child that isn't controlled has equal minimum and preferred sizes, so it can't shrink.
  // Expanding then enlarges only its slot, not the child.
  LayoutSize size = Controls(axis) ? WantedSize(child.Object(), axis) : LayoutSize{own, own, 0};
  if (Expands(axis)) size.flexible = std::max(size.flexible, 1.0f);
  return size;
}

void LineLayout::Measure(Axis axis) {
  LayoutSize all{0, 0, 0};
  for (const RectTransform* child : Children()) {
    const LayoutSize size = SizeOf(*child, axis);
    if (axis == direction) {
      all = {all.minimum + size.minimum, all.preferred + size.preferred, all.flexible + size.flexible};
    } else {
      all = {std::max(all.minimum, size.minimum), std::max(all.preferred, size.preferred),
             std::max(all.flexible, size.flexible)};
    }
  }
  float extra = static_cast<float>(GetPadding().Along(axis));
  // Three children with a spacing of 5 add 10. The test for an empty list matters because size()
  // is unsigned and 0 - 1 would wrap round.
  if (axis == direction && !Children().empty()) extra += spacing * static_cast<float>(Children().size() - 1);
  SetWanted(axis, {all.minimum + extra, all.preferred + extra, all.flexible});
}

void LineLayout::Arrange(Axis axis) {
  axis == direction ? ArrangeInLine(axis) : ArrangeAcross(axis);
}

// With too little room, all children shrink from their preferred towards their minimum size. Flexible
// children share what is left over; without any, the whole line is aligned.
void LineLayout::ArrangeInLine(Axis axis) {
  // These totals include padding and spacing, so they can be compared with the object's full
  // length.
  const LayoutSize wanted = SizeAlong(axis);
  const float length = Along(axis, Object().Rect().Size());
  const float left = std::max(0.0f, length - wanted.preferred);
  const float leftPerShare = wanted.flexible > 0 ? left / wanted.flexible : 0;
  const float range = wanted.preferred - wanted.minimum;
  // Children with minimum 20 each and preferred 40 and 60 want 40 to 100 in total. A length of 70
  // gives 30 / 60 = 0.5, so they get 30 and 40, which fills it. Below the minimum total, the clamp
  // holds them at their minimum and the line sticks out. An empty range would divide by zero,
  // hence the 1.
  const float fullness = range > 0 ? std::clamp((length - wanted.minimum) / range, 0.0f, 1.0f) : 1;

  float offset = static_cast<float>(GetPadding().Before(axis));
  if (left > 0 && wanted.flexible == 0) {
    // StartOffset adds the padding itself, so it has to be taken out of the total first.
    offset = StartOffset(axis, wanted.preferred - static_cast<float>(GetPadding().Along(axis)));
  }
  for (RectTransform* child : Children()) {
    const LayoutSize size = SizeOf(*child, axis);
    const float given = Lerp(size.minimum, size.preferred, fullness) + size.flexible * leftPerShare;
    PutInto(*child, axis, offset, given);
    offset += given + spacing;
  }
}

void LineLayout::ArrangeAcross(Axis axis) {
  const float room = Along(axis, Object().Rect().Size()) - static_cast<float>(GetPadding().Along(axis));
  for (RectTransform* child : Children()) {
    const LayoutSize size = SizeOf(*child, axis);
    const float most = size.flexible > 0 ? room : size.preferred;
    // The minimum wins even over the room: with room for 50, a minimum of 60 gets 60, while a
    // preferred 30 without flexibility stays 30.
    const float given = std::max(size.minimum, std::min(room, most));
    PutInto(*child, axis, StartOffset(axis, given), given);
  }
}

void LineLayout::PutInto(RectTransform& child, Axis axis, float offset, float length) const {
  if (Controls(axis)) return Place(child, axis, offset, length);
  // The child keeps its size and is aligned within its slot: 40 centred in 100 moves by 30.
  const float free = length - Along(axis, child.Size());
  Place(child, axis, offset + free * AlignmentAlong(axis));
}

}  // namespace Engine
