#pragma once

#include "game/battle/views/ITapController.h"
#include "game/battle/views/ParticleSpeeds.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {

// A burst of particles.
class TapController final : public ITapController {
 public:
  void Play();
  float Duration() const override;
  void Destroy() { Engine::Destroy(Object()); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, tapParticles); }

 private:
  void OnFrame() override;

  ParticleSystems tapParticles;
};

}  // namespace Quenvale::Emberfield::ECS
