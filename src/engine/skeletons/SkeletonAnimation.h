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
    Pace pace = Ease::InOutSine;  // of the way that leads here
  };
  // In the order of their times, the first at 0. Without keys it moves nothing.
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
  float mix = 0;     // seconds in which it takes over from what was before
  std::vector<BoneMotion> bones;
  std::vector<SlotMotion> slots;
  Keys<std::string> events;

  // Changes what it moves, and leaves the rest.
  void Apply(float time, SkeletonPose& pose) const;
};

}  // namespace Engine
