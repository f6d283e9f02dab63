#pragma once

#include "game/battle/views/MissileController.h"
#include "game/battle/views/ParticleSpeeds.h"

namespace Quenvale::Emberfield::ECS {

// A lightning strike, which plays by itself and vanishes when it hits.
class LightningMissileController final : public MissileController {
 public:
  void SetAnimationSpeed(float value) override { speeds.Set(value); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { speeds.Remember(particles); }

 private:
  ParticleSystems particles;
  ParticleSpeeds speeds;
};

}  // namespace Quenvale::Emberfield::ECS
