#pragma once

#include "motion/Motion.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Views {

// Sends a glare across a button from time to time.
class ButtonShineAnimationController final : public Engine::Component {
 public:
  // One sweep at once, from the place at which the glare was made.
  Engine::Motion StartAnimate();
  // Puts the glare back.
  void CancelAnimations();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void OnStart() override;
  void OnDisabled() override { CancelAnimations(); }

 private:
  void StartLater();

  Engine::Ref<Engine::SceneObject> glareRect;
  float glareOffsetX = 254;
  float time = 0.5f;
  float delay = 3;  // before each sweep
  Engine::Pace ease;
  bool autoStart = true;  // otherwise it shines only when it is told to
  Engine::Vector2 glareAnchoredPos;
};

}  // namespace Quenvale::GameCore::Views
