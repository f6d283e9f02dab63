#pragma once

#include "canvas/Graphic.h"
#include "skeletons/SkeletonPlayer.h"

namespace Engine {

// A skeleton on a canvas, its root at the pivot of the object's rectangle. The rectangle doesn't stretch it.
class SkeletonGraphic final : public Graphic, public SkeletonPlayer {
 public:
  SceneObject& Object() const override { return Graphic::Object(); }

  void Draw(Painter& painter) override { DrawPart(painter, "", GetColor()); }
  void CopyLooks(const Graphic& original) override;
  void Describe(Fields& field) override;

 private:
  void OnFrame() override { AdvanceFrame(); }
};

}  // namespace Engine
