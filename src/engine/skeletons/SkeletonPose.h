#pragma once

#include <vector>

#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

// How far a skeleton has moved from its rest. Positions and turns are added to the skeleton's own; scales and
// colours are factors.
struct SkeletonPose {
  struct Bone {
    Vector2 at;
    float turn = 0;  // in degrees
    Vector2 scale{1, 1};
  };
  struct Slot {
    Color color;
    int look = -1;  // index in Skeleton::looks; negative to show nothing
    int lift = 0;   // by how many places it is drawn later, or earlier if negative
  };

  std::vector<Bone> bones;
  std::vector<Slot> slots;

  // Mixes in a share of an earlier pose. Looks and lifts change at once.
  void MixIn(const SkeletonPose& earlier, float share);
};

}  // namespace Engine
