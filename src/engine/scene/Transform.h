#pragma once

#include "scene/Geometry.h"

namespace Engine {

class RectTransform;
class SceneObject;

// Where a scene object stands, relative to its parent. Rotations are in degrees about the three axes.
class Transform {
 public:
  explicit Transform(SceneObject& object) : object(object) {}
  virtual ~Transform() = default;
  Transform(const Transform&) = delete;
  Transform& operator=(const Transform&) = delete;

  SceneObject& Object() const { return object; }

  virtual Vector3 LocalPosition() const { return localPosition; }
  virtual void SetLocalPosition(Vector3 position) { localPosition = position; }
  Vector3 LocalRotation() const { return localRotation; }
  void SetLocalRotation(Vector3 degrees);
  Vector3 LocalScale() const { return localScale; }
  void SetLocalScale(Vector3 scale);
  void SetLocalScale(float scale) { SetLocalScale({scale, scale, scale}); }

  Vector3 Position() const;  // in the world
  void SetPosition(Vector3 position);
  float Rotation() const;  // about the view axis, in the world
  void SetRotation(float degrees);
  Vector2 Scale() const;  // in the world

  // From this object's own points to its parent's, and to the world's.
  Placement LocalPlacement() const;
  Placement WorldPlacement() const;
  Vector2 ToWorld(Vector2 point) const { return WorldPlacement().Apply(point); }
  Vector2 ToLocal(Vector2 point) const { return WorldPlacement().Inverse().Apply(point); }

  virtual void Describe(Fields& field);

 protected:
  // Reports to the parent that this UI object was moved, turned or scaled.
  void MarkMoved() const;

 private:
  SceneObject& object;
  Vector3 localPosition;
  Vector3 localRotation;
  Vector3 localScale{1, 1, 1};
};

}  // namespace Engine
