#include "game/battle/views/FeetMissileController.h"

#include <algorithm>

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<FeetMissileController> feetMissileControllerType;

}  // namespace

float FeetMissileController::Duration() const {
  float duration = 0;
  for (const auto& system : particles) {
    const Engine::ParticleSettings& settings = system->settings;
    duration = std::max(duration, settings.duration + settings.lifetime.to + settings.delay);
  }
  return duration;
}

void FeetMissileController::Describe(Engine::Fields& field) {
  MissileController::Describe(field);
  ENGINE_FIELDS(field, particles, trigerParticle);
}

}  // namespace Quenvale::Emberfield::ECS
