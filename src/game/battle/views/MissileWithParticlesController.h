#pragma once

#include "game/battle/views/MissileController.h"
#include "game/battle/views/ParticleSpeeds.h"

namespace Quenvale::Emberfield::ECS {

// A missile with a trail, and with something that bursts where it hits.
class MissileWithParticlesController final : public MissileController {
 public:
  void Play() override;
  void Destroy() override;
  void SetAnimationSpeed(float value) override { speeds.Set(value); }
  void PlayEndAnimations() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  ParticleSystems moveParticles;
  ParticleSystems endParticles;
  float delayDestroy = 0;  // seconds after the hit; 0: until endParticles are over
  bool destroyTrailOnHit = true;
  ParticleSpeeds speeds;
};

}  // namespace Quenvale::Emberfield::ECS
