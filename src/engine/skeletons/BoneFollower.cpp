#include "skeletons/BoneFollower.h"

#include <cmath>
#include <stdexcept>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

// Early, so that OnLateFrame of other components sees the new places.
const ComponentType<BoneFollower> boneFollowerType(-100);

// Inexact if one bone turns the object and another stretches it unevenly: a Transform can't be slanted.
void Place(Transform& transform, const Placement& placement) {
  const Vector2 right = placement.right;
  const float length = right.Length();
  const float area = right.x * placement.up.y - right.y * placement.up.x;
  transform.SetLocalPosition({placement.origin, transform.LocalPosition().z});
  transform.SetLocalRotation({0, 0, ToDegrees(std::atan2(right.y, right.x))});
  transform.SetLocalScale({length, length > 0 ? area / length : 0, 1});
}

}  // namespace

void BoneFollower::SetBone(Ref<SkeletonPlayer> newSkeleton, std::string newBone) {
  skeleton = std::move(newSkeleton);
  bone = std::move(newBone);
  searched.reset();
  Follow();
}

void BoneFollower::Follow() {
  SkeletonPlayer* player = skeleton.Find();
  if (!player || !player->GetSkeleton()) return;
  if (searched != player->GetSkeleton()) {
    searched = player->GetSkeleton();
    number = searched->FindBone(bone);
    // Thrown only once. The object then stays where it is until there is another skeleton.
    if (!number) throw std::runtime_error("Skeleton \"" + searched->name + "\" has no bone \"" + bone + "\"");
  }
  if (!number) return;

  const Placement& placement = player->BonePlacement(*number);
  const SceneObject* parent = Object().Parent();
  if (parent == &player->Object()) return Place(Object().GetTransform(), placement);
  const Placement world = player->Object().GetTransform().WorldPlacement() * placement;
  Place(Object().GetTransform(), parent ? parent->GetTransform().WorldPlacement().Inverse() * world : world);
}

void BoneFollower::Describe(Fields& field) {
  ENGINE_FIELDS(field, skeleton, bone);
}

}  // namespace Engine
