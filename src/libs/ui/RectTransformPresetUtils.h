#pragma once

#include "canvas/LayoutGroup.h"
#include "scene/RectTransform.h"

// Places rectangles by the nine points of their parent: corners, edges and middle. Points of a rectangle are
// shares of its size, from 0, 0 at the lower left to 1, 1 at the upper right.
namespace Quenvale::GameCore::RectTransformPresetUtils {

using Engine::RectTransform;
using Engine::Vector2;
using TextAnchor = Engine::LayoutGroup::Alignment;

Vector2 ToViewportCoords(TextAnchor preset);

// A new pivot keeps the rectangle's place and size, new anchors only its size.
void SetPivot(RectTransform& rect, Vector2 pivot);
void SetPivot(RectTransform& rect, TextAnchor preset);
void SetAnchors(RectTransform& rect, Vector2 anchorMin, Vector2 anchorMax);
void AnchorToPoint(RectTransform& rect, Vector2 point);
void AnchorAndPivotToPoint(RectTransform& rect, Vector2 point);

// In the rectangle's own coordinates, or in those of the world.
float LeftEdgeX(const RectTransform& rect, bool inWorldCoordinates = false);
float RightEdgeX(const RectTransform& rect, bool inWorldCoordinates = false);
float LowerEdgeY(const RectTransform& rect, bool inWorldCoordinates = false);
float UpperEdgeY(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 LowerLeftCorner(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 LowerRightCorner(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 UpperLeftCorner(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 UpperRightCorner(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 Center(const RectTransform& rect, bool inWorldCoordinates = false);
Vector2 GetPositionOnRect(const RectTransform& rect, Vector2 anchorPos, bool inWorldCoordinates = false);
inline float Width(const RectTransform& rect) {
  return rect.Size().x;
}
inline float Height(const RectTransform& rect) {
  return rect.Size().y;
}

// Puts a point of the rectangle onto the same point of its parent, which has to be a rectangle too.
void PositionRelativeToParent(RectTransform& rect, Vector2 anchorPos);
void PositionRelativeToParent(RectTransform& rect, TextAnchor preset);

void ApplyAnchorPreset(RectTransform& rect, TextAnchor preset, bool alsoSetPivot = false,
                       bool alsoSetPosition = false);
// Also changes all rectangles below this one.
void ApplyAnchorPresetRecursively(RectTransform& rect, TextAnchor preset, bool alsoSetPivot = false,
                                  bool alsoSetPosition = false);

}  // namespace Quenvale::GameCore::RectTransformPresetUtils
