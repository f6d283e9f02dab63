#pragma once

#include "scene/Geometry.h"

namespace Engine {

class SceneObject;

// Between the screen's pixels, the world, and an object's own points, on canvases of all modes. What is on no
// canvas is seen by the main camera. (Between the world and own points: Transform::ToWorld and ToLocal.)
Vector2 WorldToScreen(const SceneObject& object, Vector2 worldPoint);
Vector2 ScreenToWorld(const SceneObject& object, Vector2 screenPoint);
Vector2 LocalToScreen(const SceneObject& object, Vector2 localPoint);
Vector2 ScreenToLocal(const SceneObject& object, Vector2 screenPoint);

// The upright rectangle around an area after it was placed.
Rectangle AreaAround(const Rectangle& area, const Placement& placement);
// The one around the object's own rectangle, in pixels.
Rectangle AreaOnScreen(const SceneObject& object);

}  // namespace Engine
