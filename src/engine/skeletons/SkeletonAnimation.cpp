/*
 * Sets a pose to a moment of an animation. Positions, turns, scales and colors glide between two
 * keys, while looks and lifts jump from key to key. A list without keys leaves the value that the
 * pose already has, so several animations can be applied to one pose in turn.
 */
#include "skeletons/SkeletonAnimation.h"

namespace Engine {
namespace {

template <class Value>
using Keys = SkeletonAnimation::Keys<Value>;

// The number of the last key that was reached.
template <class Value>
std::size_t FindReached(const Keys<Value>& keys, float time) {
  std::size_t reached = 0;
  while (reached + 1 < keys.size() && keys[reached + 1].time <= time) ++reached;
  return reached;
}

template <class Value>
void Glide(const Keys<Value>& keys, float time, Value& value) {
  if (keys.empty()) return;
  const std::size_t reached = FindReached(keys, time);
  const auto& from = keys[reached];
  if (reached + 1 == keys.size()) return void(value = from.value);
  const auto& to = keys[reached + 1];
  // With keys at 1 and 3, time 2.5 gives 0.75, which the later key's pace then bends. From the
  // first key on, the next key is later than the reached one, so this never divides by 0.
  value = Lerp(from.value, to.value, to.pace.At((time - from.time) / (to.time - from.time)));
}

void Step(const Keys<int>& keys, float time, int& value) {
  if (!keys.empty()) value = keys[FindReached(keys, time)].value;
}

}  // namespace

void SkeletonAnimation::Apply(float time, SkeletonPose& pose) const {
  for (const BoneMotion& motion : bones) {
    SkeletonPose::Bone& bone = pose.bones[motion.bone];
    Glide(motion.at, time, bone.at);
    Glide(motion.turn, time, bone.turn);
    Glide(motion.scale, time, bone.scale);
  }
  for (const SlotMotion& motion : slots) {
    SkeletonPose::Slot& slot = pose.slots[motion.slot];
    Glide(motion.color, time, slot.color);
    Step(motion.looks, time, slot.look);
    Step(motion.lift, time, slot.lift);
  }
}

}  // namespace Engine
