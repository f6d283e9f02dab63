#pragma once

#include <array>
#include <vector>

#include "canvas/LayoutController.h"
#include "canvas/LayoutSizes.h"
#include "scene/RectTransform.h"

namespace Engine {

// Arranges the children of its object, and wants the object to be as large as they need.
//
// A new kind of layout overrides the measuring and arranging steps. Offsets count from the left and upper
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
  // Whether the last child comes first.
  void SetReversed(bool reversed);

  // What the children needed in the last layout.
  LayoutSize SizeAlong(Axis axis) const override { return wanted[static_cast<std::size_t>(axis)]; }

  void LayOutHorizontally() override;
  void LayOutVertically() override;

  void Describe(Fields& field) override;

 protected:
  // Measuring steps call SetWanted, arranging steps call Place. Both horizontal steps run first.
  virtual void MeasureHorizontally() = 0;
  virtual void MeasureVertically() = 0;
  virtual void ArrangeHorizontally() = 0;
  virtual void ArrangeVertically() = 0;

  // The active children that don't ignore the layout, in the order in which they are arranged.
  std::vector<RectTransform*>& Children() { return children; }
  const std::vector<RectTransform*>& Children() const { return children; }
  void SetWanted(Axis axis, LayoutSize size);

  // 0 is the left or upper edge, 1 the right or lower one.
  float AlignmentAlong(Axis axis) const;
  // Where content of this length starts, after padding and alignment.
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
