#pragma once

#include <vector>

#include "events/Event.h"
#include "particles/ParticleSystem.h"
#include "pictures/SpriteView.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::ECS {

// Plays all particle systems on its object and below it. Systems whose names begin with "$" are left for
// other code to start.
class PlayParticle final : public Engine::Component {
 public:
  Engine::Event<> onStop;  // raised when the time given to Play is over

  // Plays for `forTime` seconds; 0: until Stop is called.
  void Play(float forTime);
  void Stop();
  bool IsPlaying() const { return isPlaying; }
  Engine::ParticleSystem& GetParticleByIndex(std::size_t index) const { return *particleSystems.at(index); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, playAnimations); }

 protected:
  void OnCreated() override;

 private:
  Engine::Task<> StopAfter(float seconds);

  bool playAnimations = false;  // whether skeletons play, too
  std::vector<Engine::Ref<Engine::ParticleSystem>> particleSystems;
  std::vector<Engine::Ref<Engine::SkeletonPlayer>> animations;
  Engine::Ref<Engine::SpriteView> spriteRenderer;  // shown if there are no particles
  bool isPlaying = false;
};

}  // namespace Quenvale::Emberfield::ECS
