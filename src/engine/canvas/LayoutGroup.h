#pragma once

#include <array>
#include <vector>

#include "canvas/LayoutController.h"
#include "canvas/LayoutSizes.h"
#include "scene/RectTransform.h"

namespace Engine {

// Arranges the children of its object, and wants the object to be as large as they need.
//
// A layout of one's own overrides the measuring and arranging steps. Offsets count from the left and upper
// edge of the object.
class LayoutGroup : public LayoutController, public LayoutSizes {
 public:
  struct Padding {
    int left = 0;
    int right = 0;
    int top = 0;
    int bottom = 0;

    int Along(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
    int Before(Axis axis) const { return axis == Axis::Horizontal ? left : top; }
    void Describe(Fields& field);
    bool operator==(const Padding&) const = default;
  };
  enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
  };

  const Padding& GetPadding() const { return padding; }
  void SetPadding(Padding newPadding);
  // The last child comes first.
  bool IsReversed() const { return isReversed; }
  void SetReversed(bool reversed);

  // What the last layout found out.
  LayoutSize SizeAlong(Axis axis) const override { return wanted[static_cast<std::size_t>(axis)]; }

  void LayOutHorizontally() override;
  void LayOutVertically() override;

  void Describe(Fields& field) override;

 protected:
  // Measuring calls SetWanted, arranging calls Place. Widths are complete before heights are measured.
  virtual void MeasureHorizontally() = 0;
  virtual void MeasureVertically() = 0;
  virtual void ArrangeHorizontally() = 0;
  virtual void ArrangeVertically() = 0;

  // The active children that take part, in the order in which they are arranged.
  std::vector<RectTransform*>& Children() { return children; }
  const std::vector<RectTransform*>& Children() const { return children; }
  void SetWanted(Axis axis, LayoutSize size);

  // 0 at the left or upper edge, 1 at the other one.
  float AlignmentAlong(Axis axis) const;
  // Where content of this length starts, by padding and alignment.
  float StartOffset(Axis axis, float length) const;
  static void Place(RectTransform& child, Axis axis, float offset);
  static void Place(RectTransform& child, Axis axis, float offset, float length);

  void AddInputs(LayoutInputs& inputs) override;

 private:
  void FindChildren();

  Padding padding;
  Alignment alignment = Alignment::UpperLeft;
  bool isReversed = false;

  std::array<LayoutSize, 2> wanted;
  std::vector<RectTransform*> children;
  WatchedSizes watched;
  std::uint32_t watchedRevision = 0;
};
ENGINE_NAMES(LayoutGroup::Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter,
             MiddleRight, LowerLeft, LowerCenter, LowerRight)

}  // namespace Engine
