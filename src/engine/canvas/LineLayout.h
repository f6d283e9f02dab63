#pragma once

#include "canvas/LayoutGroup.h"

namespace Engine {

// Arranges children one after the other, in a row or a column.
class LineLayout : public LayoutGroup {
 public:
  float Spacing() const { return spacing; }
  void SetSpacing(float newSpacing);
  // Whether the children get the sizes that they want; otherwise they keep theirs.
  void SetControlsChildren(bool width, bool height);
  // Whether the children share the room left over, even if none is flexible.
  void SetExpandsChildren(bool width, bool height);

  void Describe(Fields& field) override;

 protected:
  explicit LineLayout(Axis direction) : direction(direction) {}

  void MeasureHorizontally() override { Measure(Axis::Horizontal); }
  void MeasureVertically() override { Measure(Axis::Vertical); }
  void ArrangeHorizontally() override { Arrange(Axis::Horizontal); }
  void ArrangeVertically() override { Arrange(Axis::Vertical); }

 private:
  bool Controls(Axis axis) const { return axis == Axis::Horizontal ? controlsWidth : controlsHeight; }
  bool Expands(Axis axis) const { return axis == Axis::Horizontal ? expandsWidth : expandsHeight; }
  LayoutSize SizeOf(const RectTransform& child, Axis axis) const;
  void Measure(Axis axis);
  void Arrange(Axis axis);
  void ArrangeInLine(Axis axis);
  void ArrangeAcross(Axis axis);
  void PutInto(RectTransform& child, Axis axis, float offset, float length) const;

  Axis direction;
  float spacing = 0;
  bool controlsWidth = false;
  bool controlsHeight = false;
  bool expandsWidth = false;
  bool expandsHeight = false;
};

}  // namespace Engine
