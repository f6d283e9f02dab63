/*
 * Moves the title, pointer, wheel, sectors and pay buttons in real time. SetPrepared picks one of
 * two idle modes: colours that travel around the wheel, or a swinging wheel with pulsing icons.
 * The idle loops are routines that run until StopAllAnimations ends them, while single movements
 * are kept as motions, so that a new one can stop the one before. SetData has to come first, as
 * there is no idle animation without sectors.
 */
#include "retention/wheel/screen/LuckyWheelAnimator.h"

#include <algorithm>
#include <cmath>

#include "frame/Wait.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

using enum Engine::Ease;
using Engine::Animate;

const Engine::ComponentType<LuckyWheelAnimator> luckyWheelAnimatorType;

constexpr float kSwingDelay = 0.6f;

}  // namespace

void LuckyWheelAnimator::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, pointerRect, wheelRect, titleRect, buttonRectsArray, titleScaleSize,
                titlePreparedScaleSize, titleTime, titlePreparedTime, preparedDelay, elementsScaleSize,
                preparedElementsScaleSize, minCollideAnimationTime, maxCollideAnimationTime,
                buttonsAnimationLowScale, buttonsAnimationTopScale);
}

void LuckyWheelAnimator::SetPrepared(bool isPrepared) {
  // Set before the two calls below, because both read it to choose their sizes, times and
  // routines.
  prepared = isPrepared;
  StartTitleAnimation();
  StartIdleAnimation();
}

void LuckyWheelAnimator::StartTitleAnimation() {
  const float seconds = prepared ? titlePreparedTime : titleTime;
  title.Stop();
  title = Animate(*this).InRealTime().Repeat(Engine::Motion::kEndless);
  title.Scale(*titleRect, prepared ? titlePreparedScaleSize : titleScaleSize, seconds).With(InOutQuad);
  title.Scale(*titleRect, 1, seconds).With(InOutQuad);
}

// Replaces the endless pulse with one short motion, so the title comes to rest at its normal size
// from wherever it was.
void LuckyWheelAnimator::ResetTitleAnimation() {
  title.Stop();
  title = Animate(*this).InRealTime().Scale(*titleRect, 1, 0.2f).With(InOutQuad);
}

void LuckyWheelAnimator::StartIdleAnimation() {
  StopAllAnimations();
  // Both routines count on at least one sector: ChaseColors takes the front one, and PulseIcons
  // computes size() - 1.
  if (sectors.empty()) return;
  idle = Run(prepared ? SwingInvitingly() : ChaseColors());
  if (prepared) icons = Run(PulseIcons());
}

void LuckyWheelAnimator::StopAllAnimations() {
  idle.Stop();  // comes first: it waits for the motions below, and would go on when they stop
  icons.Stop();
  pointer.Stop();
  wheel.Stop();
  // A restart left pending by StartHandAnimation would otherwise break into whatever is started
  // next.
  resting.Stop();
}

void LuckyWheelAnimator::ResetPointerAnimation() {
  pointer.Stop();
  pointer = Animate(*this).InRealTime().Rotate(*pointerRect, 0, 0.1f).With(InOutQuad);
}

// Each sector takes the colour of the next one, again and again. Every change of the screen restarts this, so
// it begins with a pause: otherwise the colours would jump.
Engine::Task<> LuckyWheelAnimator::ChaseColors() {
  while (true) {
    co_await Engine::RealSeconds(preparedDelay);
    // Kept aside because the loop overwrites sector 0 before the last sector needs its colour.
    // Colours A, B, C become B, C, A.
    const Engine::Color first = sectors.front()->Animator().SectorColor();
    for (std::size_t i = 0; i < sectors.size(); ++i) {
      LuckyWheelSectorAnimator& animator = sectors[i]->Animator();
      animator.SetSectorColor(i + 1 < sectors.size() ? sectors[i + 1]->Animator().SectorColor() : first);
      animator.StartIdleSequence(elementsScaleSize, animator.SectorColor());
    }
  }
}

Engine::Task<> LuckyWheelAnimator::PulseIcons() {
  while (true) {
    // The turn goes backwards and wraps: with 3 sectors it runs 0, 2, 1, 0. It lives in a member,
    // so a restart goes on where the last one stopped.
    const std::size_t turn = std::min(currentElementPos, sectors.size() - 1);
    currentElementPos = turn > 0 ? turn - 1 : sectors.size() - 1;
    // The wait covers only the growing half, so the next icon starts to grow while this one
    // shrinks.
    co_await Engine::RealSeconds(
        sectors[turn]->Animator().StartPreparedIdleSequence(preparedElementsScaleSize));
  }
}

Engine::Task<> LuckyWheelAnimator::SwingInvitingly() {
  while (true) {
    SwingPointer();
    // The wheel sets the pace. It needs 1.6 seconds with its pause and the pointer 1.4, so the
    // pointer is back at 0 before the next round.
    co_await SwingWheel();
  }
}

void LuckyWheelAnimator::SwingPointer() {
  pointer.Stop();
  pointer = Animate(*this).InRealTime().Pause(kSwingDelay);
  pointer.Rotate(*pointerRect, 20, 0.5f).With(InOutQuad);
  for (const float angle : {-5.0f, 3.0f, 0.0f}) pointer.Rotate(*pointerRect, angle, 0.1f).With(InOutQuad);
}

Engine::Motion LuckyWheelAnimator::SwingWheel() {
  // The last step returns to this angle, so full swings don't drift. From 40 degrees the wheel
  // goes to 25, 42, 39 and back to 40.
  const float angle = wheelRect->GetTransform().LocalRotation().z;
  wheel.Stop();
  wheel = Animate(*this).InRealTime().Pause(kSwingDelay);
  wheel.Rotate(*wheelRect, angle - 15, 0.7f).With(InOutQuad);
  for (const float way : {2.0f, -1.0f, 0.0f}) {
    wheel.Rotate(*wheelRect, angle + way, 0.1f).With(InOutQuad);
  }
  return wheel;
}

void LuckyWheelAnimator::StartPointerCollideAnimation(bool clockwise, float time) {
  if (collision.IsRunning()) return;
  pointer.Stop();
  // The four steps below take a fifth of this together. With the default limits, a time of 5 is
  // cut to 2.5, and the jump lasts half a second.
  const float seconds = std::clamp(time, minCollideAnimationTime, maxCollideAnimationTime);
  const float side = clockwise ? 1.0f : -1.0f;
  collision = Animate(*this).InRealTime();
  collision.Rotate(*pointerRect, 20 * side, 0.1f * seconds).With(InOutQuad);
  collision.Rotate(*pointerRect, -20 * side, 0.06f * seconds).With(InOutQuad);
  collision.Rotate(*pointerRect, 10 * side, 0.02f * seconds).With(InOutQuad);
  collision.Rotate(*pointerRect, 0, 0.02f * seconds).With(InOutQuad);
}

void LuckyWheelAnimator::StartHandAnimation(float deltaDistance, bool invertRotation) {
  StopAllAnimations();
  const float seconds = StartWheelHandAnimation(deltaDistance, invertRotation);
  StartButtonHandOffAnimation(seconds);
  // The idle animation must not grab the wheel while it coasts, so the wait is at least a tenth
  // longer than the turn.
  resting =
      Engine::AfterRealTime(*this, std::max(preparedDelay, 1.1f * seconds), [this] { StartIdleAnimation(); });
}

float LuckyWheelAnimator::StartWheelHandAnimation(float deltaDistance, bool invertRotation) {
  const float push = std::abs(deltaDistance);
  // A harder push turns the wheel further in less time: a push of 1 gives 90 degrees in 2 seconds,
  // a push of 3 gives 180 degrees in 1.6.
  const float angle = std::clamp(90 * push, 45.0f, 180.0f);
  // No push at all takes the longest time, which also avoids a division by zero.
  const float seconds = push > 0 ? std::clamp(2 / push, 1.6f, 2.1f) : 2.1f;
  wheel = Animate(*this).InRealTime().Turn(*wheelRect, {0, 0, invertRotation ? -angle : angle}, seconds);
  return seconds;
}

void LuckyWheelAnimator::StartButtonHandInAnimation() {
  StopAllButtonsAnimation();
  for (const auto& button : buttonRectsArray) {
    buttons.push_back(Animate(*this).InRealTime().Repeat(Engine::Motion::kEndless));
    buttons.back().Scale(*button, buttonsAnimationTopScale, 0.3f).With(InOutSine);
    buttons.back().Scale(*button, buttonsAnimationLowScale, 0.3f).With(InOutSine);
  }
}

void LuckyWheelAnimator::StartButtonHandOffAnimation(float time) {
  buttonsEnd.Stop();
  // A turn of 2 seconds lets the buttons pulse for another 1.2.
  buttonsEnd = Engine::AfterRealTime(*this, 0.6f * time, [this] { StopAllButtonsAnimation(); });
}

void LuckyWheelAnimator::StopAllButtonsAnimation() {
  // Cancels a pending end as well, so that it can't cut short a pulse that starts later.
  buttonsEnd.Stop();
  for (Engine::Motion& button : buttons) button.Stop();
  buttons.clear();
  for (const auto& button : buttonRectsArray) {
    Animate(*this).InRealTime().Scale(*button, 1, 0.2f).With(InOutSine);
  }
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
