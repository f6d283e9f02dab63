#include "game/screens/tutorial/PointerAnimation.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<PointerAnimation> pointerAnimationType;

constexpr float kWay = 5;

}  // namespace

void PointerAnimation::OnStart() {
  const Engine::Vector2 place = Object().Rect().AnchoredPosition();
  Engine::Animate(*this)
      .MoveAnchored(Object(), {place.x, place.y - kWay}, 1)
      .With(Engine::Ease::InOutFlash)
      .InRealTime()
      .RepeatThereAndBack(Engine::Motion::kEndless);
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
