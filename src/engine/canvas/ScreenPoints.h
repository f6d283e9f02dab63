#pragma once

#include "scene/Geometry.h"

namespace Engine {

class SceneObject;

// Convert points between the screen's pixels, the world and an object's local points, on canvases of all
// modes. An object on no canvas is seen by the main camera. (Between the world and local points:
// Transform::ToWorld and ToLocal.)
Vector2 WorldToScreen(const SceneObject& object, Vector2 worldPoint);
Vector2 ScreenToWorld(const SceneObject& object, Vector2 screenPoint);
Vector2 LocalToScreen(const SceneObject& object, Vector2 localPoint);
Vector2 ScreenToLocal(const SceneObject& object, Vector2 screenPoint);

// The upright rectangle around an area after `placement` is applied.
Rectangle AreaAround(const Rectangle& area, const Placement& placement);
// The upright rectangle around the object, in screen pixels.
Rectangle AreaOnScreen(const SceneObject& object);

}  // namespace Engine
