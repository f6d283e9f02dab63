#pragma once

#include <string>

#include "pictures/WorldGraphic.h"
#include "scene/Ref.h"
#include "skeletons/SkeletonView.h"

namespace Engine {

// Draws the slots that have this `part` in the skeleton's file, in a sorting order of their own. So other
// objects can be drawn between the back and the front of one skeleton.
class SkeletonPart final : public WorldGraphic {
 public:
  void Draw(Painter& painter) override;
  void Describe(Fields& field) override;

 private:
  Ref<SkeletonView> skeleton;
  std::string part;
};

}  // namespace Engine
