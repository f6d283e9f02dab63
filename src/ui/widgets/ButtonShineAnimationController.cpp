#include "ui/widgets/ButtonShineAnimationController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<ButtonShineAnimationController> buttonShineAnimationControllerType;

}  // namespace

void ButtonShineAnimationController::OnEnabled() {
  if (autoStart) StartAnimate().Delay(delay);
}

Engine::Motion ButtonShineAnimationController::StartAnimate() {
  CancelAnimations();
  Engine::Motion sweep =
      Engine::Animate(*this)
          .InRealTime()
          .MoveAnchored(*glareRect, glareAnchoredPos + Engine::Vector2{glareOffsetX, 0}, time)
          .With(ease)
          .Pause(delay)
          .MoveAnchored(*glareRect, glareAnchoredPos, 0);
  return autoStart ? sweep.Repeat(Engine::Motion::kEndless) : sweep;
}

void ButtonShineAnimationController::CancelAnimations() {
  Engine::StopMotions(*this);
  glareRect->Rect().SetAnchoredPosition(glareAnchoredPos);
}

void ButtonShineAnimationController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, glareRect, glareOffsetX, time, delay, ease, autoStart);
}

}  // namespace Quenvale::GameCore::Views
