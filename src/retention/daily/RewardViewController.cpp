#include "retention/daily/RewardViewController.h"

#include "motion/Motion.h"

namespace Quenvale::GameCore::Features::DailyLogin {

void RewardViewController::RunIconAnimation(Engine::SceneObject& icon) const {
  Engine::Animate(*this)
      .InRealTime()
      .Scale(icon, 1.05f, 0.8f)
      .Scale(icon, 0.95f, 1.6f)
      .Scale(icon, 1, 0.8f)
      .Repeat(Engine::Motion::kEndless);
  Engine::Animate(*this)
      .InRealTime()
      .Rotate(icon, 2, 0.8f)
      .Rotate(icon, -2, 1.6f)
      .Rotate(icon, 0, 0.8f)
      .Repeat(Engine::Motion::kEndless);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
