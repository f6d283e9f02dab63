#include "scene/Transform.h"

#include <cmath>

#include "scene/SceneObject.h"

namespace Engine {
namespace {

Placement PlacementOfParent(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  return parent ? parent->GetTransform().WorldPlacement() : Placement{};
}

}  // namespace

void Transform::SetLocalRotation(Vector3 degrees) {
  if (localRotation == degrees) return;
  localRotation = degrees;
  MarkMoved();
}

void Transform::SetLocalScale(Vector3 scale) {
  if (localScale == scale) return;
  localScale = scale;
  MarkMoved();
}

// Nothing is cached for objects of the world.
void Transform::MarkMoved() const {
  SceneObject* parent = object.Parent();
  if (parent && object.FindRect()) parent->MarkTreeChanged();
}

Placement Transform::LocalPlacement() const {
  const Vector2 origin = LocalPosition().Flat();
  if (localRotation == Vector3{}) return {{localScale.x, 0}, {0, localScale.y}, origin};
  // A card that turns about x or y is seen foreshortened.
  const Vector2 size{localScale.x * std::cos(ToRadians(localRotation.y)),
                     localScale.y * std::cos(ToRadians(localRotation.x))};
  if (localRotation.z == 0) return {{size.x, 0}, {0, size.y}, origin};
  const float cosine = std::cos(ToRadians(localRotation.z));
  const float sine = std::sin(ToRadians(localRotation.z));
  return {{cosine * size.x, sine * size.x}, {-sine * size.y, cosine * size.y}, origin};
}

Placement Transform::WorldPlacement() const {
  return PlacementOfParent(object) * LocalPlacement();
}

Vector3 Transform::Position() const {
  const SceneObject* parent = object.Parent();
  const Vector3 local = LocalPosition();
  if (!parent) return local;
  return {PlacementOfParent(object).Apply(local.Flat()), parent->GetTransform().Position().z + local.z};
}

void Transform::SetPosition(Vector3 position) {
  const SceneObject* parent = object.Parent();
  if (!parent) return SetLocalPosition(position);
  SetLocalPosition({PlacementOfParent(object).Inverse().Apply(position.Flat()),
                    position.z - parent->GetTransform().Position().z});
}

float Transform::Rotation() const {
  const SceneObject* parent = object.Parent();
  return localRotation.z + (parent ? parent->GetTransform().Rotation() : 0);
}

void Transform::SetRotation(float degrees) {
  SetLocalRotation(localRotation + Vector3{0, 0, degrees - Rotation()});
}

Vector2 Transform::Scale() const {
  const SceneObject* parent = object.Parent();
  const Vector2 own{localScale.x, localScale.y};
  return parent ? parent->GetTransform().Scale() * own : own;
}

void Transform::Describe(Fields& field) {
  field("position", localPosition);
  field("rotation", localRotation);
  field("scale", localScale);
}

}  // namespace Engine
