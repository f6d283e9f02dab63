#pragma once

#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {

// Sends a glare across a button from time to time.
class ButtonShineAnimationController final : public Engine::Component {
 public:
  // Starts a sweep at once. Without `autoStart`, the motion ends when the glare is back where it began.
  Engine::Motion StartAnimate();
  void CancelAnimations();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { glareAnchoredPos = glareRect->Rect().AnchoredPosition(); }
  void OnEnabled() override;
  void OnDisabled() override { CancelAnimations(); }

 private:
  Engine::Ref<Engine::SceneObject> glareRect;
  float glareOffsetX = 254;
  float time = 0.5f;
  float delay = 3;  // between sweeps
  Engine::Pace ease;
  bool autoStart = true;  // otherwise it shines only when it is told to
  Engine::Vector2 glareAnchoredPos;
};

}  // namespace Quenvale::GameCore::Views
