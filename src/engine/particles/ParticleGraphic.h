#pragma once

#include "canvas/Graphic.h"
#include "particles/ParticleSystem.h"

namespace Engine {

// Particles on a canvas. They start around the pivot of the object's rectangle and may fly beyond its edges.
class ParticleGraphic final : public Graphic, public ParticleSystem {
 public:
  SceneObject& Object() const override { return Graphic::Object(); }

  void Draw(Painter& painter) override { DrawParticles(painter, GetColor()); }
  bool IsHit(Vector2) const override { return false; }
  void Describe(Fields& field) override;

 private:
  void OnEnabled() override { BeginShown(); }
  void OnDisabled() override { EndShown(); }
  void OnFrame() override { AdvanceFrame(); }
};

}  // namespace Engine
