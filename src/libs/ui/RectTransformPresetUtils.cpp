/*
 * Changes anchors, pivot and position of rectangles, and finds points on them. Presets first
 * become shares through ToViewportCoords, and the overloads for presets then call those for
 * points. The corners and the centre all come from GetPositionOnRect. ApplyAnchorPreset joins the
 * single steps, and its recursive form repeats them down the tree.
 */
#include "libs/ui/RectTransformPresetUtils.h"

#include <stdexcept>

#include "scene/SceneObject.h"

namespace Quenvale::GameCore::RectTransformPresetUtils {

Vector2 ToViewportCoords(TextAnchor preset) {
  constexpr float kLeft = 0, kCenter = 0.5f, kRight = 1;
  constexpr float kLower = 0, kMiddle = 0.5f, kUpper = 1;
  switch (preset) {
    case TextAnchor::UpperLeft:
      return {kLeft, kUpper};
    case TextAnchor::UpperCenter:
      return {kCenter, kUpper};
    case TextAnchor::UpperRight:
      return {kRight, kUpper};
    case TextAnchor::MiddleLeft:
      return {kLeft, kMiddle};
    case TextAnchor::MiddleCenter:
      return {kCenter, kMiddle};
    case TextAnchor::MiddleRight:
      return {kRight, kMiddle};
    case TextAnchor::LowerLeft:
      return {kLeft, kLower};
    case TextAnchor::LowerCenter:
      return {kCenter, kLower};
    case TextAnchor::LowerRight:
      return {kRight, kLower};
  }
  // Reached only by a value that is none of the nine cases, since each of them returns.
  throw std::invalid_argument("Didn't account for " + Engine::NameOf(preset));
}

void SetPivot(RectTransform& rect, Vector2 pivot) {
  // How far the pivot moves, computed while the old one is still set. For a size of 200 by 100,
  // going from (0, 0) to (0.5, 0.5) gives (100, 50), which the rectangle's own placement then
  // turns and scales.
  const Vector2 way = rect.LocalPlacement().ApplyToDirection(rect.Size() * (pivot - rect.Pivot()));
  // Read before the pivot changes, so that the shift is added to the old position.
  const Engine::Vector3 position = rect.LocalPosition();
  rect.SetPivot(pivot);
  rect.SetLocalPosition(position + way);
}
void SetPivot(RectTransform& rect, TextAnchor preset) {
  SetPivot(rect, ToViewportCoords(preset));
}

void SetAnchors(RectTransform& rect, Vector2 anchorMin, Vector2 anchorMax) {
  // Read first and set again below, because a rectangle's size can depend on its anchors.
  const Vector2 size = rect.Size();
  rect.SetAnchors(anchorMin, anchorMax);
  rect.SetSize(size);
}
void AnchorToPoint(RectTransform& rect, Vector2 point) {
  SetAnchors(rect, point, point);
}
void AnchorAndPivotToPoint(RectTransform& rect, Vector2 point) {
  AnchorToPoint(rect, point);
  SetPivot(rect, point);
}

// In world coordinates, this and the next three methods convert a single point, where the other
// local coordinate is 0. On a turned rectangle, other points of the same edge have other values.
float LeftEdgeX(const RectTransform& rect, bool inWorldCoordinates) {
  const float edge = rect.LocalRect().min.x;
  return inWorldCoordinates ? rect.ToWorld({edge, 0}).x : edge;
}
float RightEdgeX(const RectTransform& rect, bool inWorldCoordinates) {
  const float edge = rect.LocalRect().max.x;
  return inWorldCoordinates ? rect.ToWorld({edge, 0}).x : edge;
}
float LowerEdgeY(const RectTransform& rect, bool inWorldCoordinates) {
  const float edge = rect.LocalRect().min.y;
  return inWorldCoordinates ? rect.ToWorld({0, edge}).y : edge;
}
float UpperEdgeY(const RectTransform& rect, bool inWorldCoordinates) {
  const float edge = rect.LocalRect().max.y;
  return inWorldCoordinates ? rect.ToWorld({0, edge}).y : edge;
}

Vector2 GetPositionOnRect(const RectTransform& rect, Vector2 anchorPos, bool inWorldCoordinates) {
  // For a rectangle from (-100, -50) with size 200 by 100, the share (1, 0.5) gives (100, 0).
  // Shares aren't clamped, so values below 0 or above 1 give points outside.
  const Vector2 point = rect.LocalRect().min + rect.Size() * anchorPos;
  return inWorldCoordinates ? rect.ToWorld(point) : point;
}
Vector2 LowerLeftCorner(const RectTransform& rect, bool inWorldCoordinates) {
  return GetPositionOnRect(rect, {0, 0}, inWorldCoordinates);
}
Vector2 LowerRightCorner(const RectTransform& rect, bool inWorldCoordinates) {
  return GetPositionOnRect(rect, {1, 0}, inWorldCoordinates);
}
Vector2 UpperLeftCorner(const RectTransform& rect, bool inWorldCoordinates) {
  return GetPositionOnRect(rect, {0, 1}, inWorldCoordinates);
}
Vector2 UpperRightCorner(const RectTransform& rect, bool inWorldCoordinates) {
  return GetPositionOnRect(rect, {1, 1}, inWorldCoordinates);
}
Vector2 Center(const RectTransform& rect, bool inWorldCoordinates) {
  return GetPositionOnRect(rect, {0.5f, 0.5f}, inWorldCoordinates);
}

void PositionRelativeToParent(RectTransform& rect, Vector2 anchorPos) {
  const Engine::SceneObject* parent = rect.Object().Parent();
  // Checked before anything moves, so a failed call leaves the position as it was.
  if (!parent || !parent->FindRect()) {
    throw std::logic_error(rect.Object().Name() + " needs to have a parent to be positioned relative to it.");
  }
  const Vector2 target = GetPositionOnRect(parent->Rect(), anchorPos, true);
  // The way from the pivot to the chosen point, in world coordinates. SetPosition places the
  // pivot, so this is taken off the target: with size 200 by 100, a middle pivot and the point (1,
  // 1), an unscaled, unturned rectangle gets its pivot 100 left of and 50 below the parent's
  // corner.
  const Vector2 fromPivot = rect.WorldPlacement().ApplyToDirection(rect.Size() * (anchorPos - rect.Pivot()));
  rect.SetPosition(target - fromPivot);
}
void PositionRelativeToParent(RectTransform& rect, TextAnchor preset) {
  PositionRelativeToParent(rect, ToViewportCoords(preset));
}

void ApplyAnchorPreset(RectTransform& rect, TextAnchor preset, bool alsoSetPivot, bool alsoSetPosition) {
  const Vector2 point = ToViewportCoords(preset);
  SetAnchors(rect, point, point);
  if (alsoSetPivot) SetPivot(rect, point);
  // Comes last because it uses the pivot and size left by the steps above. If it throws for want
  // of a parent, the anchors and perhaps the pivot have already changed.
  if (alsoSetPosition) PositionRelativeToParent(rect, point);
}

void ApplyAnchorPresetRecursively(RectTransform& rect, TextAnchor preset, bool alsoSetPivot,
                                  bool alsoSetPosition) {
  // Done before the children, since alsoSetPosition places each child by where its parent is now.
  ApplyAnchorPreset(rect, preset, alsoSetPivot, alsoSetPosition);
  for (std::size_t i = 0; i < rect.Object().ChildCount(); ++i) {
    // A child without a rectangle is passed over together with everything below it.
    if (RectTransform* child = rect.Object().Child(i).FindRect()) {
      ApplyAnchorPresetRecursively(*child, preset, alsoSetPivot, alsoSetPosition);
    }
  }
}

}  // namespace Quenvale::GameCore::RectTransformPresetUtils
