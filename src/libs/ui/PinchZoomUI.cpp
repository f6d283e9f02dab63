/*
 * Turns the movement of two fingers into a scale difference. The pointer events only keep
 * positions and add up movement; OnLateFrame then compares the fingers' distance before and after,
 * so several drag events in one frame raise a single change.
 */
#include "libs/ui/PinchZoomUI.h"

#include <algorithm>
#include <utility>

#include "scene/ComponentType.h"
#include "scene/Operation.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<PinchZoomUI> pinchZoomUIType;
}

void PinchZoomUI::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scaleSpeed);
  field("onPinchStarted", OnPinchStarted);
  field("onPinchEnded", OnPinchEnded);
  field("onScaleDiffChanged", OnScaleDiffChanged);
}

void PinchZoomUI::SetDetectEnabled(bool enabled) {
  detectEnabled = enabled;
  if (!enabled) pointers.clear();
}

void PinchZoomUI::OnPointerDown(const Engine::PointerEvent& event) {
  if (!detectEnabled) return;
  pointers.push_back(event.pointer);
  if (pointers.size() > fingers.size()) return;
  fingers[pointers.size() - 1] = {event.position, {}};
  if (pointers.size() < fingers.size()) return;
  inPinch = true;
  OnPinchStarted.Raise();
}

void PinchZoomUI::OnDrag(const Engine::PointerEvent& event) {
  if (!detectEnabled) return;
  const auto found = static_cast<std::size_t>(std::ranges::find(pointers, event.pointer) - pointers.begin());
  // An unknown pointer gives the index pointers.size(), so this check drops it as well as fingers
  // after the second.
  if (found >= std::min(pointers.size(), fingers.size())) return;
  needRecalc = true;
  fingers[found].position = event.position;
  fingers[found].delta += event.delta;
}

void PinchZoomUI::OnPointerUp(const Engine::PointerEvent& event) {
  if (!detectEnabled) return;
  std::erase(pointers, event.pointer);
  if (pointers.size() == 1) EndPinch();
}

void PinchZoomUI::OnLateFrame() {
  if (!inPinch || !std::exchange(needRecalc, false)) return;
  auto& [one, other] = fingers;
  // Fingers now at x = 0 and 300, the first moved by -20: before is 280, now is 300, and at a
  // speed of 0.001 the difference is -0.02.
  const float before = ((one.position - one.delta) - (other.position - other.delta)).Length();
  const float now = (one.position - other.position).Length();
  // Cleared after use, so that the next frame counts only its own movement.
  one.delta = other.delta = {};
  scaleDiff = (before - now) * scaleSpeed;
  OnScaleDiffChanged.Raise(scaleDiff);
}

void PinchZoomUI::EndPinch() {
  if (std::exchange(inPinch, false)) OnPinchEnded.Raise();
}

}  // namespace Quenvale::GameCore
