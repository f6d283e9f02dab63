/*
 * Slides the top edge of the quest list's viewport and the timer together, and puts the list's
 * rows under a parent of its own choice.
 */
#include "shelf/quests/screen/QuestsVerticalInfiniteController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsVerticalInfiniteController> questsVerticalInfiniteControllerType;

}  // namespace

void QuestsVerticalInfiniteController::Describe(Engine::Fields& field) {
  VerticalInfiniteController::Describe(field);
  ENGINE_FIELDS(field, parent, timerRect, time, ease);
}

void QuestsVerticalInfiniteController::SetupParent(Engine::SceneObject& view, Engine::SceneObject&) {
  VerticalInfiniteController::SetupParent(view, *parent);
}

void QuestsVerticalInfiniteController::SetTopOffset(float offset) {
  // Starting from the present edge lets a call during a slide go on from there. With an offset of
  // 80, y runs to -80 and timerRect to 80; the right edge stays.
  const Engine::Vector2 corner = Scroll().Viewport().OffsetMax();
  const auto move = [this, right = corner.x](float y) {
    Scroll().Viewport().SetOffsetMax({right, y});
    timerRect->Rect().SetAnchoredPosition({0, -y});
  };
  animationTween.Stop();
  animationTween = Engine::Animate(*this).Number(corner.y, -offset, time, move).With(ease);
}

}  // namespace Quenvale::GameCore::Features::Quests
