#include "skeletons/SkeletonPose.h"

#include <cmath>

namespace Engine {

void SkeletonPose::MixIn(const SkeletonPose& earlier, float share) {
  for (std::size_t i = 0; i < bones.size(); ++i) {
    Bone& bone = bones[i];
    const Bone& before = earlier.bones[i];
    bone.at = Lerp(bone.at, before.at, share);
    bone.scale = Lerp(bone.scale, before.scale, share);
    // By the shortest way, without undoing whole turns.
    bone.turn += std::remainder(before.turn - bone.turn, 360.0f) * share;
  }
  for (std::size_t i = 0; i < slots.size(); ++i) {
    slots[i].color = Lerp(slots[i].color, earlier.slots[i].color, share);
  }
}

}  // namespace Engine
