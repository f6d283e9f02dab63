#include "game/battle/views/PlayParticle.h"

#include "frame/Wait.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<PlayParticle> playParticleType;

}  // namespace

void PlayParticle::OnCreated() {
  particleSystems = Object().AllBelow<Engine::ParticleSystem>(true);
  if (playAnimations) animations = Object().AllBelow<Engine::SkeletonPlayer>(true);
  if (particleSystems.empty()) spriteRenderer = Object().FindBelow<Engine::SpriteView>(true);
}

void PlayParticle::Play(float forTime) {
  isPlaying = true;
  for (const auto& system : particleSystems) {
    if (!system->Object().Name().starts_with('$')) system->PlayAlone();
  }
  for (const auto& each : animations) each->SetSkeleton(each->GetSkeleton(), each->Skin());
  if (spriteRenderer) spriteRenderer->SetEnabled(true);
  if (forTime > 0 && Object().IsActive()) Run(StopAfter(forTime));
}

Engine::Task<> PlayParticle::StopAfter(float seconds) {
  co_await Engine::Seconds(seconds);
  Stop();
  onStop.Raise();
}

void PlayParticle::Stop() {
  isPlaying = false;
  for (const auto& system : particleSystems) system->Stop();
  if (spriteRenderer) spriteRenderer->SetEnabled(false);
  for (const auto& each : animations) each->Stop(0);
}

}  // namespace Quenvale::Emberfield::ECS
