#pragma once

#include <initializer_list>

#include "game/battle/views/MissileController.h"
#include "game/battle/views/ParticleSpeeds.h"
#include "motion/Ease.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::ECS {

// A beam that swells and fades, with a glow around it. It hits at once, and stays visible for a while.
class BeamMissileController final : public MissileController {
 public:
  void Play() override;
  void Destroy() override { isLeaving = true; }
  void SetAnimationSpeed(float value) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  // The beam grows or shrinks to the height `scale`.
  struct Swell {
    float scale = 0;
    float duration = 0;
    Engine::Pace curve;
    void Describe(Engine::Fields& field);
  };
  struct Beam {
    Engine::Ref<Engine::SceneObject> object;
    float startHeight = 0;
    void Show(float time, std::initializer_list<Swell> swells) const;
  };

  void OnFrame() override;
  void MoveParticle();
  void Arrive();
  bool IsOver() const;

  Beam mainBeam;
  Beam fadeBeam;
  Engine::OptionalRef<Engine::ParticleSystem> beamParticle;  // along the beam
  Engine::OptionalRef<Engine::ParticleSystem> moveParticle;  // travels to positionForMissile
  ParticleSystems startParticles;
  ParticleSystems endParticles;
  Engine::OptionalRef<Engine::SkeletonPlayer> animator;

  float fadeScaleDelay = 0.05f;
  Swell fadeScaleIn{0.7f, 0.11f, {}};
  Swell fadeScaleOut{0.2f, 0.02f, {}};
  Swell mainScaleBaseIn{0.1f, 0.1f, {}};
  Swell mainScaleIn{0.15f, 0.06f, {}};
  Swell mainScaleOut{0, 0.02f, {}};
  float moveDelay = 1;  // seconds that moveParticle travels
  float beamParticleStartDelay = 0.01f;
  float beamParticleDefaultRate = 150;
  float beamParticleEmissionDuration = 0.2f;
  float particleRateMultiplier = 50;
  Engine::Vector3 positionForMissile{200, 0, 0};

  ParticleSpeeds speeds;
  Engine::Vector3 moveStart;
  float speed = 1;
  float time = 0;
  bool isPlaying = false;
  bool hasArrived = false;
  bool isLeaving = false;
};

}  // namespace Quenvale::Emberfield::ECS
