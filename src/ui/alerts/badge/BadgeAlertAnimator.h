#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "motion/Motion.h"
#include "particles/ParticleSystem.h"
#include "scene/Component.h"
#include "sound/SoundName.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::Alerts {

// Celebrates a badge: it grows and spins, rays and sparks burst out behind it, then a glint runs across it
// from time to time.
class BadgeAlertAnimator final : public Engine::Component {
 public:
  void StartAnimation(bool isNew);  // a new badge also plays a sound
  // True until everything is in its place.
  bool IsAnimationsActive() const;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Motion Begin(float delay);
  void AnimateIcon();
  void AnimateLights();
  void AnimateReflection();
  void RepeatReflection();
  void PlayParticles();

  Engine::Ref<Engine::SceneObject> iconRect;
  Engine::Ref<Engine::SceneObject> iconRootRect;  // around the icon
  Engine::Ref<Engine::Image> reflectionImage;     // the glint
  Engine::Ref<Engine::Image> iconLightImage;      // flares up over the icon
  Engine::Ref<Engine::SceneObject> raysRect;
  Engine::Ref<Engine::CanvasGroup> bgGroup;
  Engine::Ref<Engine::CanvasGroup> contentGroup;  // texts and buttons
  Engine::Ref<Engine::ParticleSystem> startSparksParticles;
  Engine::Ref<Engine::ParticleSystem> pulseParticles;
  Engine::Ref<Engine::ParticleSystem> orbitSparksParticles;

  Engine::SoundName newBadgeSound;

  std::vector<Engine::Motion> startMotions;
};

}  // namespace Quenvale::GameCore::Features::Alerts
