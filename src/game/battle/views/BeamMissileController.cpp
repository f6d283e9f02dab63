#include "game/battle/views/BeamMissileController.h"

#include <algorithm>

#include "application/Application.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<BeamMissileController> beamMissileControllerType;

}  // namespace

void BeamMissileController::OnCreated() {
  for (Beam* beam : {&mainBeam, &fadeBeam}) {
    beam->startHeight = beam->object->GetTransform().LocalScale().y;
  }
  if (beamParticle) speeds.Remember({beamParticle});
  speeds.Remember(startParticles);
  speeds.Remember(endParticles);
}

void BeamMissileController::Play() {
  isPlaying = true;
  time = 0;
  if (beamParticle) beamParticle->settings.rate = 0;
  for (const auto& system : startParticles) system->Play();
  if (!moveParticle) return;
  moveParticle->Play();
  moveStart = moveParticle->Object().GetTransform().LocalPosition();
}

void BeamMissileController::OnFrame() {
  if (!isPlaying) return;
  time += Engine::The<Engine::Clock>().FrameTime() * speed;
  mainBeam.Show(time, {mainScaleBaseIn, mainScaleIn, mainScaleOut});
  fadeBeam.Show(time - fadeScaleDelay, {fadeScaleIn, fadeScaleOut});
  if (beamParticle) {
    const float emitted = time - beamParticleStartDelay;
    const bool isEmitting = emitted >= 0 && emitted < beamParticleEmissionDuration;
    beamParticle->settings.rate = isEmitting ? beamParticleDefaultRate * particleRateMultiplier : 0;
  }
  if (moveParticle && !hasArrived) MoveParticle();
  if (isLeaving && IsOver()) Engine::Destroy(Object());
}

void BeamMissileController::Beam::Show(float time, std::initializer_list<Swell> swells) const {
  float height = startHeight;
  for (const Swell& swell : swells) {
    if (time < swell.duration) {
      const float share = time <= 0 ? 0 : swell.curve.At(time / swell.duration);
      height = Engine::Lerp(height, swell.scale, share);
      break;
    }
    height = swell.scale;
    time -= swell.duration;
  }
  Engine::Transform& transform = object->GetTransform();
  const Engine::Vector3 scale = transform.LocalScale();
  transform.SetLocalScale({scale.x, height, scale.z});
}

void BeamMissileController::MoveParticle() {
  const float share = moveDelay > 0 ? std::min(time / moveDelay, 1.0f) : 1;
  moveParticle->Object().GetTransform().SetLocalPosition(
      Engine::Lerp(moveStart, positionForMissile, Engine::Eased(Engine::Ease::OutQuad, share)));
  if (share == 1) Arrive();
}

void BeamMissileController::Arrive() {
  hasArrived = true;
  for (const auto& system : endParticles) {
    Engine::Transform& transform = system->Object().GetTransform();
    transform.SetLocalPosition({positionForMissile.Flat(), transform.LocalPosition().z});
    system->Play();
  }
}

bool BeamMissileController::IsOver() const {
  const float mainEnd = mainScaleBaseIn.duration + mainScaleIn.duration + mainScaleOut.duration;
  const float fadeEnd = fadeScaleDelay + fadeScaleIn.duration + fadeScaleOut.duration;
  if (time < std::max(mainEnd, fadeEnd) || (moveParticle && !hasArrived)) return false;
  return std::ranges::none_of(endParticles, [](const auto& system) { return system->IsAlive(); });
}

void BeamMissileController::SetAnimationSpeed(float value) {
  if (animator) animator->SetAnimationSpeed(animator->AnimationSpeed() * value);
  speed *= value;
  speeds.Set(value);
}

void BeamMissileController::Swell::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scale, duration, curve);
}

void BeamMissileController::Describe(Engine::Fields& field) {
  MissileController::Describe(field);
  field("mainBeamTransform", mainBeam.object);
  field("fadeBeamTransform", fadeBeam.object);
  ENGINE_FIELDS(field, beamParticle, moveParticle, startParticles, endParticles, animator, fadeScaleDelay,
                fadeScaleIn, fadeScaleOut, mainScaleBaseIn, mainScaleIn, mainScaleOut, moveDelay,
                beamParticleStartDelay, beamParticleDefaultRate, beamParticleEmissionDuration,
                particleRateMultiplier, positionForMissile);
}

}  // namespace Quenvale::Emberfield::ECS
