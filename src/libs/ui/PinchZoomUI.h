#pragma once

#include <array>
#include <vector>

#include "events/Event.h"
#include "input/PointerEvents.h"
#include "libs/ui/ValueEvents.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Tells of two fingers that move apart or together. Fingers after the second change nothing.
class PinchZoomUI final : public Engine::Component,
                          public Engine::PointerDownHandler,
                          public Engine::PointerUpHandler,
                          public Engine::DragHandler {
 public:
  Engine::Event<> OnPinchStarted;
  Engine::Event<> OnPinchEnded;
  FloatValueEvent OnScaleDiffChanged;  // negative while they move apart

  bool InPinch() const { return inPinch; }
  float ScaleDiff() const { return scaleDiff; }
  bool DetectEnabled() const { return detectEnabled; }
  // Off, the fingers that are down are forgotten; no end is told.
  void SetDetectEnabled(bool enabled);

  void OnPointerDown(const Engine::PointerEvent& event) override;
  void OnPointerUp(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnLateFrame() override;
  void OnDisabled() override { pointers.clear(); }
  void OnDestroyed() override { EndPinch(); }

 private:
  struct Finger {
    Engine::Vector2 position;
    Engine::Vector2 delta;  // since the last frame
  };

  void EndPinch();

  float scaleSpeed = 0.001f;      // from pixels to the change that is told
  std::vector<int> pointers;      // that are down, in the order in which they came
  std::array<Finger, 2> fingers;  // the first two of them
  bool needRecalc = false;
  bool detectEnabled = true;
  bool inPinch = false;
  float scaleDiff = 0;
};

}  // namespace Quenvale::GameCore
