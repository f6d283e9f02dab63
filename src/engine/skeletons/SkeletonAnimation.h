#pragma once

#include <cstddef>
#include <string>
#include <vector>

#include "motion/Ease.h"
#include "skeletons/SkeletonPose.h"

namespace Engine {

// One named movement of a skeleton.
struct SkeletonAnimation {
  template <class Value>
  struct Key {
    float time = 0;
    Value value{};
    Pace pace = Ease::InOutSine;  // of the change since the previous key
  };
  // Sorted by time. Keys of bones and slots begin at 0; without keys, nothing moves.
  template <class Value>
  using Keys = std::vector<Key<Value>>;

  struct BoneMotion {
    std::size_t bone = 0;
    Keys<Vector2> at;
    Keys<float> turn;
    Keys<Vector2> scale;
  };
  struct SlotMotion {
    std::size_t slot = 0;
    Keys<Color> color;
    Keys<int> looks;
    Keys<int> lift;
  };

  std::string name;
  float length = 0;  // in seconds
  float mix = 0;     // seconds in which the pose before it fades out
  std::vector<BoneMotion> bones;
  std::vector<SlotMotion> slots;
  Keys<std::string> events;

  // Changes only what this animation moves.
  void Apply(float time, SkeletonPose& pose) const;
};

}  // namespace Engine
