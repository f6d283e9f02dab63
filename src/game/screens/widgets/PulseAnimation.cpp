#include "game/screens/widgets/PulseAnimation.h"

#include <algorithm>

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Utils {
namespace {

const Engine::ComponentType<PulseAnimation> pulseAnimationType;

}  // namespace

void PulseAnimation::OnEnabled() {
  halfPulseTime = time / static_cast<float>(std::max(repeats, 1)) / 2;
  Engine::StopMotions(*this);
  Rest();
}

void PulseAnimation::OnDisabled() {
  Engine::StopMotions(*this);
  rectTransform->GetTransform().SetLocalScale(1);
}

void PulseAnimation::Rest() {
  Engine::AfterRealTime(*this, secondsBetweenAnims, [this] { Pulse(); });
}

void PulseAnimation::Pulse() {
  Engine::Animate(*this)
      .InRealTime()
      .Scale(*rectTransform, strength, halfPulseTime)
      .Scale(*rectTransform, 1, halfPulseTime)
      .Repeat(std::max(repeats, 1))
      .WhenDone([this] { Rest(); });
}

void PulseAnimation::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, time, secondsBetweenAnims, repeats, strength, rectTransform);
}

}  // namespace Quenvale::Emberfield::Utils
