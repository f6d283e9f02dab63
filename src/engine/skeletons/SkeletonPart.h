#pragma once

#include <string>

#include "pictures/WorldGraphic.h"
#include "scene/Ref.h"
#include "skeletons/SkeletonView.h"

namespace Engine {

// Draws the slots that a skeleton's file gives to a part of that name, with an order of their own: so others
// can stand between the back and the front of one skeleton.
class SkeletonPart final : public WorldGraphic {
 public:
  void Draw(Painter& painter) override;
  void Describe(Fields& field) override;

 private:
  Ref<SkeletonView> skeleton;
  std::string part;
};

}  // namespace Engine
