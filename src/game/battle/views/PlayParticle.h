#pragma once

#include <vector>

#include "events/Event.h"
#include "particles/ParticleSystem.h"
#include "pictures/SpriteView.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::ECS {

// An effect of all particle systems on its object and below it. Those whose names begin with "$" are for
// others to start.
class PlayParticle final : public Engine::Component {
 public:
  Engine::Event<> onStop;  // after the time for which it was played

  // For so many seconds, or 0: until somebody stops it.
  void Play(float forTime);
  void Stop();
  bool IsPlaying() const { return isPlaying; }
  Engine::ParticleSystem& GetParticleByIndex(std::size_t index) const { return *particleSystems.at(index); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, playAnimations); }

 protected:
  void OnCreated() override;

 private:
  Engine::Task<> StopAfter(float seconds);

  bool playAnimations = false;  // of the skeletons too
  std::vector<Engine::Ref<Engine::ParticleSystem>> particleSystems;
  std::vector<Engine::Ref<Engine::SkeletonPlayer>> animations;
  Engine::Ref<Engine::SpriteView> spriteRenderer;  // in place of particles
  bool isPlaying = false;
};

}  // namespace Quenvale::Emberfield::ECS
