#pragma once

#include "game/battle/views/MissileController.h"
#include "game/battle/views/ParticleSpeeds.h"

namespace Quenvale::Emberfield::ECS {

// The effect of the Destroy booster: something huge comes down on the enemy.
class FeetMissileController final : public MissileController {
 public:
  float DelayDamage() const { return trigerParticle->settings.delay; }  // seconds until it strikes
  float Duration() const;

  void Describe(Engine::Fields& field) override;

 private:
  ParticleSystems particles;
  Engine::Ref<Engine::ParticleSystem> trigerParticle;  // begins when it strikes
};

}  // namespace Quenvale::Emberfield::ECS
