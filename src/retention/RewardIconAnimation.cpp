#include "retention/RewardIconAnimation.h"

#include "motion/Motion.h"

namespace Quenvale::GameCore::Features {

void RunRewardIconAnimation(const Engine::Component& view, Engine::SceneObject& icon) {
  Engine::Animate(view)
      .InRealTime()
      .Scale(icon, 1.05f, 0.8f)
      .Scale(icon, 0.95f, 1.6f)
      .Scale(icon, 1, 0.8f)
      .Repeat(Engine::Motion::kEndless);
  Engine::Animate(view)
      .InRealTime()
      .Rotate(icon, 2, 0.8f)
      .Rotate(icon, -2, 1.6f)
      .Rotate(icon, 0, 0.8f)
      .Repeat(Engine::Motion::kEndless);
}

}  // namespace Quenvale::GameCore::Features
