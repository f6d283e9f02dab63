#pragma once

#include "pictures/WorldGraphic.h"
#include "skeletons/SkeletonPlayer.h"

namespace Engine {

// A skeleton in the world, its root at the object's place.
class SkeletonView final : public WorldGraphic, public SkeletonPlayer {
 public:
  SceneObject& Object() const override { return WorldGraphic::Object(); }

  void Draw(Painter& painter) override { DrawPart(painter, "", GetColor()); }
  void Describe(Fields& field) override;

 private:
  void OnFrame() override { AdvanceFrame(); }
};

}  // namespace Engine
