/*
 * Works out a rectangle's size and position from its anchors, which are shares of the parent's
 * rectangle, and from its pivot, anchored position and size delta. Sizes and anchor points are
 * computed anew at each call, up through the parents, so a change to a parent needs no update
 * here. The basic setters skip equal values; otherwise they mark the tree as changed, or just the
 * transform as moved if only the position differs.
 */
#include "scene/RectTransform.h"

#include <optional>
#include <string>
#include <string_view>

#include "canvas/Reach.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

struct Anchors {
  std::string_view name;
  Vector2 min;
  Vector2 max;
};

constexpr float kMiddle = 0.5f;
const Anchors kNamed[] = {
    {"TopLeft", {0, 1}, {0, 1}},
    {"Top", {kMiddle, 1}, {kMiddle, 1}},
    {"TopRight", {1, 1}, {1, 1}},
    {"Left", {0, kMiddle}, {0, kMiddle}},
    {"Center", {kMiddle, kMiddle}, {kMiddle, kMiddle}},
    {"Right", {1, kMiddle}, {1, kMiddle}},
    {"BottomLeft", {0, 0}, {0, 0}},
    {"Bottom", {kMiddle, 0}, {kMiddle, 0}},
    {"BottomRight", {1, 0}, {1, 0}},
    {"Stretch", {0, 0}, {1, 1}},
    {"StretchTop", {0, 1}, {1, 1}},
    {"StretchMiddle", {0, kMiddle}, {1, kMiddle}},
    {"StretchBottom", {0, 0}, {1, 0}},
    {"StretchLeft", {0, 0}, {0, 1}},
    {"StretchCenter", {kMiddle, 0}, {kMiddle, 1}},
    {"StretchRight", {1, 0}, {1, 1}},
};

// Anchors as four shares, or as a name from kNamed.
struct AnchorField {
  // Refers straight to the caller's anchors, so writing here passes by SetAnchors and its mark.
  Vector2& min;
  Vector2& max;
};

void DescribeValue(Field& field, AnchorField& anchors) {
  // Writing gives four numbers, even if the anchors were read from a name.
  if (!field.IsReading() || !field.Given().IsString()) {
    Rectangle shares{anchors.min, anchors.max};
    std::array<float, 4> numbers{shares.min.x, shares.min.y, shares.max.x, shares.max.y};
    DescribeValue(field, numbers);
    anchors.min = {numbers[0], numbers[1]};
    anchors.max = {numbers[2], numbers[3]};
    return;
  }
  const std::string name = field.Given().ToString();
  for (const Anchors& candidate : kNamed) {
    if (candidate.name != name) continue;
    anchors.min = candidate.min;
    anchors.max = candidate.max;
    return;
  }
  field.AddProblem("there are no anchors named \"" + name + "\"");
}

// Null without a parent and also under a parent that isn't a rectangle; callers must handle both.
const RectTransform* ParentRect(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  return parent ? parent->FindRect() : nullptr;
}

}  // namespace

RectTransform::RectTransform(SceneObject& object) : Transform(object) {}
RectTransform::~RectTransform() = default;

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  if (anchorMin == min && anchorMax == max) return;
  anchorMin = min;
  anchorMax = max;
  Object().MarkTreeChanged();
}

void RectTransform::SetPivot(Vector2 share) {
  if (pivot == share) return;
  pivot = share;
  Object().MarkTreeChanged();
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
  if (anchoredPosition == position) return;
  anchoredPosition = position;
  MarkMoved();
}

void RectTransform::SetSizeDelta(Vector2 delta) {
  if (sizeDelta == delta) return;
  sizeDelta = delta;
  Object().MarkTreeChanged();
}

// Moves the lower left corner and keeps the upper right one. With a pivot of 0.5 and a change of
// 10, the size shrinks by 10 and the position grows by 5: the left edge moves by 5 + 5, the right
// edge by 5 - 5.
void RectTransform::SetOffsetMin(Vector2 offset) {
  const Vector2 change = offset - OffsetMin();
  SetSizeDelta(sizeDelta - change);
  SetAnchoredPosition(anchoredPosition + change * (Vector2{1, 1} - pivot));
}

void RectTransform::SetOffsetMax(Vector2 offset) {
  // Taken before the setters run, since they change what OffsetMax is derived from.
  const Vector2 change = offset - OffsetMax();
  SetSizeDelta(sizeDelta + change);
  SetAnchoredPosition(anchoredPosition + change * pivot);
}

Vector2 RectTransform::Size() const {
  if (anchorMin == anchorMax) return sizeDelta;
  const RectTransform* parent = ParentRect(Object());
  // Between anchors 0 and 1 in a parent 800 wide, a delta of -20 gives 780. On an axis whose
  // anchors are equal, the parent's share is 0 and the delta is the size.
  return parent ? (anchorMax - anchorMin) * parent->Size() + sizeDelta : sizeDelta;
}

void RectTransform::SetSize(Vector2 size) {
  // Adds the difference, because the delta leaves out the parent's share. From 780 with a delta of
  // -20, a wish for 700 gives -100.
  SetSizeDelta(sizeDelta + (size - Size()));
}

Rectangle RectTransform::LocalRect() const {
  const Vector2 size = Size();
  // The pivot is the origin: a width of 100 with a pivot of 0.25 reaches from -25 to 75.
  return Rectangle::At(size * pivot * -1, size);
}

// Gives the upright box around all four corners, since any of them can be outermost after a
// rotation. The box of a rotated rectangle can be larger than the rectangle.
Rectangle RectTransform::WorldRect() const {
  const Placement placement = WorldPlacement();
  const Rectangle local = LocalRect();
  const Vector2 corner = placement.Apply(local.min);
  Rectangle around{corner, corner};
  for (const Vector2 other :
       {Vector2{local.max.x, local.min.y}, local.max, Vector2{local.min.x, local.max.y}}) {
    const Vector2 point = placement.Apply(other);
    around = around.Around({point, point});
  }
  return around;
}

Vector2 RectTransform::AnchorPoint() const {
  const RectTransform* parent = ParentRect(Object());
  if (!parent) return {};
  const Vector2 share = anchorMin + (anchorMax - anchorMin) * pivot;
  // Counted from the parent's pivot, the origin of its coordinates: share 1, pivot 0.5 and width
  // 800 give 400.
  return (share - parent->Pivot()) * parent->Size();
}

Vector3 RectTransform::LocalPosition() const {
  return {AnchorPoint() + anchoredPosition, depth};
}

void RectTransform::SetLocalPosition(Vector3 position) {
  // Undoes the sum in LocalPosition, so that reading the position back gives the same place, apart
  // from rounding.
  SetAnchoredPosition(position.Flat() - AnchorPoint());
  depth = position.z;
}

void RectTransform::Fill() {
  SetAnchors({0, 0}, {1, 1});
  SetAnchoredPosition({});
  SetSizeDelta({});
}

// Takes left, bottom, right and top. An axis whose anchors are equal keeps its offsets.
void RectTransform::SetMargins(const std::array<float, 4>& margins) {
  Vector2 min = OffsetMin();
  Vector2 max = OffsetMax();
  if (anchorMin.x != anchorMax.x) {
    min.x = margins[0];
    // Negative, because the offset counts outwards from the right anchor: a margin of 20 ends at
    // -20.
    max.x = -margins[2];
  }
  if (anchorMin.y != anchorMax.y) {
    min.y = margins[1];
    max.y = -margins[3];
  }
  SetOffsetMin(min);
  SetOffsetMax(max);
}

void RectTransform::Describe(Fields& field) {
  AnchorField anchors{anchorMin, anchorMax};
  ENGINE_FIELDS(field, anchors, pivot);
  field("position", anchoredPosition);
  field("size", sizeDelta);
  // Comes after the other fields, since margins need the anchors and pivot and replace position
  // and size on stretched axes.
  if (field.Has("margins")) {
    std::array<float, 4> margins{};
    ENGINE_FIELDS(field, margins);
    SetMargins(margins);
  }
  ENGINE_FIELDS(field, depth);

  Vector3 rotation = LocalRotation();
  ENGINE_FIELDS(field, rotation);
  SetLocalRotation(rotation);
  Vector3 scale = LocalScale();
  ENGINE_FIELDS(field, scale);
  SetLocalScale(scale);
  // The fields above were set without their setters, so the change is marked here.
  if (field.IsReading()) Object().MarkTreeChanged();
}

}  // namespace Engine
