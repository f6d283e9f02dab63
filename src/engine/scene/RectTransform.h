#pragma once

#include <array>
#include <memory>

#include "scene/Transform.h"

namespace Engine {

struct Reach;

// The rectangle of a UI object. Its corners keep their distance from two anchors, which are shares of the
// parent's rectangle. It turns and grows about its pivot, a share of its own size, and its position is that
// of the pivot.
class RectTransform final : public Transform {
 public:
  explicit RectTransform(SceneObject& object);
  ~RectTransform() override;

  Vector2 AnchorMin() const { return anchorMin; }
  Vector2 AnchorMax() const { return anchorMax; }
  void SetAnchors(Vector2 min, Vector2 max);
  Vector2 Pivot() const { return pivot; }
  void SetPivot(Vector2 share);

  // The pivot's offset from the anchors; if they differ, from the point between them that corresponds to the
  // pivot.
  Vector2 AnchoredPosition() const { return anchoredPosition; }
  void SetAnchoredPosition(Vector2 position);
  // How much larger the rectangle is than the distance between its anchors; its size if they are equal.
  Vector2 SizeDelta() const { return sizeDelta; }
  void SetSizeDelta(Vector2 delta);
  // From the lower left anchor to the lower left corner; OffsetMax is the same at the upper right.
  Vector2 OffsetMin() const { return anchoredPosition - sizeDelta * pivot; }
  void SetOffsetMin(Vector2 offset);
  Vector2 OffsetMax() const { return anchoredPosition + sizeDelta * (Vector2{1, 1} - pivot); }
  void SetOffsetMax(Vector2 offset);

  Vector2 Size() const;
  // Changes the size delta so that the rectangle has this size under its present parent.
  void SetSize(Vector2 size);
  void SetWidth(float width) { SetSize({width, Size().y}); }
  void SetHeight(float height) { SetSize({Size().x, height}); }

  // This rectangle, with the pivot at 0, 0.
  Rectangle LocalRect() const;
  // The upright rectangle around it, in the world: on an overlay canvas, screen pixels.
  Rectangle WorldRect() const;

  // Measured from the parent's pivot.
  Vector3 LocalPosition() const override;
  void SetLocalPosition(Vector3 position) override;

  // Covers the whole parent.
  void Fill();

  // "anchors" are four shares [left, bottom, right, top] or a name such as "TopLeft", "Bottom", "Stretch" or
  // "StretchTop". "margins" [left, bottom, right, top] only count in directions in which the anchors differ.
  void Describe(Fields& field) override;

 private:
  void SetMargins(const std::array<float, 4>& margins);
  Vector2 AnchorPoint() const;  // in the parent's coordinates

  friend const Reach& ReachOf(const SceneObject& object);
  mutable std::unique_ptr<Reach> reach;  // as ReachOf last found it

  Vector2 anchorMin{0.5f, 0.5f};
  Vector2 anchorMax{0.5f, 0.5f};
  Vector2 pivot{0.5f, 0.5f};
  Vector2 anchoredPosition;
  Vector2 sizeDelta{100, 100};
  float depth = 0;
};

}  // namespace Engine
