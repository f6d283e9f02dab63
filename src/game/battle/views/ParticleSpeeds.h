#pragma once

#include <vector>

#include "particles/ParticleSystem.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::ECS {

using ParticleSystems = std::vector<Engine::Ref<Engine::ParticleSystem>>;

// Speeds up particle systems. Each factor applies to their original speeds.
class ParticleSpeeds {
 public:
  void Remember(const ParticleSystems& systems) {
    for (const auto& system : systems) originals.push_back({system, system->settings.simulationSpeed});
  }
  void Set(float factor) {
    for (const auto& [system, speed] : originals) {
      if (system) system->settings.simulationSpeed = speed * factor;
    }
  }

 private:
  struct Original {
    Engine::Ref<Engine::ParticleSystem> system;
    float speed;
  };
  std::vector<Original> originals;
};

}  // namespace Quenvale::Emberfield::ECS
