#include <utility>

#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {
namespace {

// Lets a circle shrink and light up, again and again.
class CircleAnimator final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, startScale, startAlpha, finishScale, finishAlpha, animTime, startDelay);
  }

 protected:
  void OnStart() override { Pulse(startDelay); }
  void OnEnabled() override {
    if (HasStarted()) Pulse(0);
  }
  void OnDisabled() override { Engine::StopMotions(*this); }

 private:
  void Pulse(float delay);
  void StartAnew();

  float startScale = 1;
  float startAlpha = 0;
  float finishScale = 0.4f;
  float finishAlpha = 1;
  float animTime = 2;
  float startDelay = 0;  // of the first pulse
};

const Engine::ComponentType<CircleAnimator> circleAnimatorType;

void CircleAnimator::Pulse(float delay) {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .Delay(delay)
      .Scale(Object(), {finishScale, finishScale, 1}, animTime)
      .Together()
      .Fade(Object().Get<Engine::Image>(), finishAlpha, animTime)
      .WhenDone([this] { StartAnew(); });
}

void CircleAnimator::StartAnew() {
  Object().Get<Engine::Image>().SetAlpha(startAlpha);
  Object().GetTransform().SetLocalScale({startScale, startScale, 1});
  Pulse(0);
}

}  // namespace
}  // namespace Quenvale::Clans
