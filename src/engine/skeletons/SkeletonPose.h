#pragma once

#include <vector>

#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

// How far a skeleton has moved from its rest.
struct SkeletonPose {
  struct Bone {
    Vector2 at;      // added
    float turn = 0;  // added, in degrees
    Vector2 scale{1, 1};
  };
  struct Slot {
    Color color;    // multiplied
    int look = -1;  // what it shows; less than 0: nothing
    int lift = 0;   // by how many places it is drawn earlier or later
  };

  std::vector<Bone> bones;
  std::vector<Slot> slots;

  // Takes on what is left of an earlier pose. Looks change at once.
  void MixIn(const SkeletonPose& earlier, float share);
};

}  // namespace Engine
