#include "clans/ui/kit/SlidingMark.h"

#include "motion/Motion.h"

namespace Quenvale::Clans {

void SlideMark(Engine::SceneObject& mark, bool in, bool atOnce) {
  constexpr float kTime = 0.2f;
  const Engine::Vector2 place{in ? 0 : mark.Rect().Size().x, 0};
  Engine::StopMotions(mark);
  if (atOnce) return mark.Rect().SetAnchoredPosition(place);
  Engine::Animate(mark)
      .InRealTime()
      .MoveAnchored(mark, place, kTime)
      .With(in ? Engine::Ease::OutQuad : Engine::Ease::InQuad);
}

}  // namespace Quenvale::Clans
