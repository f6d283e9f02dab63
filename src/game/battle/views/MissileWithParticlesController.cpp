#include "game/battle/views/MissileWithParticlesController.h"

#include <algorithm>

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<MissileWithParticlesController> missileWithParticlesControllerType;

}  // namespace

void MissileWithParticlesController::OnCreated() {
  speeds.Remember(moveParticles);
  speeds.Remember(endParticles);
  if (delayDestroy > 0) return;
  for (const auto& system : endParticles) {
    delayDestroy = std::max(delayDestroy, system->settings.duration + system->settings.lifetime.to);
  }
}

void MissileWithParticlesController::Play() {
  for (const auto& system : moveParticles) system->Play();
}

void MissileWithParticlesController::PlayEndAnimations() {
  if (destroyTrailOnHit) {
    for (const auto& system : moveParticles) {
      system->Stop();
      system->Clear();
    }
  }
  for (const auto& system : endParticles) system->Play();
}

void MissileWithParticlesController::Destroy() {
  Stopped();
  Engine::After(*this, delayDestroy, [this] { Engine::Destroy(Object()); });
}

void MissileWithParticlesController::Describe(Engine::Fields& field) {
  MissileController::Describe(field);
  ENGINE_FIELDS(field, moveParticles, endParticles, delayDestroy, destroyTrailOnHit);
}

}  // namespace Quenvale::Emberfield::ECS
