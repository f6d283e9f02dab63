#include "game/screens/tutorial/PointerAnimation.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<PointerAnimation> pointerAnimationType;

}  // namespace

void PointerAnimation::OnStart() {
  const Engine::Vector2 place = Object().Rect().AnchoredPosition();
  Engine::Animate(*this)
      .MoveAnchored(Object(), place + way, 1)
      .With(Engine::Ease::InOutFlash)
      .InRealTime()
      .RepeatThereAndBack(Engine::Motion::kEndless);
}

void PointerAnimation::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, way);
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
