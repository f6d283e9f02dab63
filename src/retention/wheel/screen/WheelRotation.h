#pragma once

#include "core/results/Callbacks.h"
#include "input/PointerEvents.h"
#include "retention/wheel/screen/LuckyWheelAnimator.h"
#include "retention/wheel/screen/SpinCylinder.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// Lets a finger turn the wheel. If a paid roll waits, letting go spins it; otherwise the wheel only coasts.
// While the wheel spins, fingers do nothing.
class WheelRotation final : public Engine::Component,
                            public Engine::BeginDragHandler,
                            public Engine::DragHandler,
                            public Engine::EndDragHandler {
 public:
  void SetState(Block<bool> newSpinBlock) { spinBlock = std::move(newSpinBlock); }
  void SetCanRotateByTouch(bool canRotate) { canRotateByTouch = canRotate; }  // whether letting go spins it

  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, animationController, spinCylinder); }

 private:
  float FingerAngle(const Engine::PointerEvent& event) const;

  Engine::Ref<LuckyWheelAnimator> animationController;
  Engine::Ref<SpinCylinder> spinCylinder;
  Block<bool> spinBlock;  // takes whether to spin clockwise
  bool canRotateByTouch = false;
  bool isDragging = false;
  float startRotation = 0;  // of the finger, seen from the wheel
  float deltaRotation = 0;  // of the last movement
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
