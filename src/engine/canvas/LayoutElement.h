/*
 * Stores hand-set layout sizes and hands them to WantedSize, which weighs them against those of
 * the object's other components. Setters go through Change, so that a real difference marks the
 * tree as changed and an equal value costs nothing. SetIgnoresLayout instead takes the whole
 * object out of the layout above it.
 */
#pragma once

#include "canvas/LayoutSizes.h"
#include "scene/Component.h"

namespace Engine {

// Sets by hand which size its object wants. A negative value leaves that to the object's other components.
class LayoutElement final : public Component, public LayoutSizes {
 public:
  LayoutSize SizeAlong(Axis axis) const override { return axis == Axis::Horizontal ? width : height; }
  int LayoutPriority() const override { return priority; }
  bool IgnoresLayout() const override { return ignoresLayout; }

  void SetIgnoresLayout(bool ignores) { Change(ignoresLayout, ignores); }

  void SetMinimumWidth(float size) { Change(width.minimum, size); }
  float MinimumHeight() const { return height.minimum; }
  void SetMinimumHeight(float size) { Change(height.minimum, size); }
  Vector2 MinimumSize() const { return {width.minimum, height.minimum}; }
  void SetMinimumSize(Vector2 size);

  void SetPreferredWidth(float size) { Change(width.preferred, size); }
  float PreferredHeight() const { return height.preferred; }
  void SetPreferredHeight(float size) { Change(height.preferred, size); }
  void SetPreferredSize(Vector2 size);

  void SetFlexibleWidth(float share) { Change(width.flexible, share); }

  void Describe(Fields& field) override;

 private:
  template <class T>
  void Change(T& field, T value) {
    if (field == value) return;
    field = value;
    MarkTreeChanged();
  }

  LayoutSize width;
  LayoutSize height;
  // Above the default of 0 in LayoutSizes, so a value set here beats components that keep that
  // default, whichever is larger.
  int priority = 1;
  bool ignoresLayout = false;
};

}  // namespace Engine
