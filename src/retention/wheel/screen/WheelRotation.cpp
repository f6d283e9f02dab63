#include "retention/wheel/screen/WheelRotation.h"

#include <cmath>

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::ComponentType<WheelRotation> wheelRotationType;

}  // namespace

float WheelRotation::FingerAngle(const Engine::PointerEvent& event) const {
  const Engine::Vector2 way = event.position - Object().GetTransform().Position().Flat();
  return Engine::ToDegrees(std::atan2(way.y, way.x));
}

void WheelRotation::OnBeginDrag(const Engine::PointerEvent& event) {
  isDragging = !spinCylinder->IsSpinning();
  if (!isDragging) return;
  animationController->StopAllAnimations();
  animationController->ResetPointerAnimation();
  canRotateByTouch ? animationController->StopAllButtonsAnimation()
                   : animationController->StartButtonHandInAnimation();
  deltaRotation = 0;
  startRotation = FingerAngle(event) - Object().GetTransform().LocalRotation().z;
}

void WheelRotation::OnDrag(const Engine::PointerEvent& event) {
  if (!isDragging || spinCylinder->IsSpinning()) return;
  auto& wheel = Object().GetTransform();
  const float before = wheel.LocalRotation().z;
  deltaRotation = std::remainder(FingerAngle(event) - startRotation - before, 360.0f);
  wheel.SetLocalRotation({0, 0, before + deltaRotation});
}

void WheelRotation::OnEndDrag(const Engine::PointerEvent&) {
  if (!std::exchange(isDragging, false) || spinCylinder->IsSpinning()) return;
  const bool clockwise = deltaRotation < 0;
  if (canRotateByTouch) return DelegateUtils::SafeInvoke(spinBlock, clockwise);
  animationController->StartHandAnimation(deltaRotation, clockwise);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
