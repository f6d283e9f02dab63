#pragma once

#include "particles/ParticleSystem.h"
#include "pictures/WorldGraphic.h"

namespace Engine {

// Particles in the world.
class ParticleView final : public WorldGraphic, public ParticleSystem {
 public:
  SceneObject& Object() const override { return WorldGraphic::Object(); }

  void Draw(Painter& painter) override { DrawParticles(painter, GetColor()); }
  void Describe(Fields& field) override;

 private:
  void OnEnabled() override { BeginShown(); }
  void OnDisabled() override { EndShown(); }
  void OnFrame() override { AdvanceFrame(); }
};

}  // namespace Engine
