#pragma once

#include <array>
#include <vector>

#include "events/Event.h"
#include "input/PointerEvents.h"
#include "libs/ui/ValueEvents.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Detects that two fingers move apart or together. Ignores all further fingers.
class PinchZoomUI final : public Engine::Component,
                          public Engine::PointerDownHandler,
                          public Engine::PointerUpHandler,
                          public Engine::DragHandler {
 public:
  Engine::Event<> OnPinchStarted;
  Engine::Event<> OnPinchEnded;
  FloatValueEvent OnScaleDiffChanged;  // negative while the fingers move apart

  bool InPinch() const { return inPinch; }
  float ScaleDiff() const { return scaleDiff; }
  bool DetectEnabled() const { return detectEnabled; }
  // Turning it off forgets the fingers that are down, without raising OnPinchEnded.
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

  float scaleSpeed = 0.001f;      // the scale difference for each pixel
  std::vector<int> pointers;      // fingers that are down, in the order in which they came
  std::array<Finger, 2> fingers;  // the first two of `pointers`
  bool needRecalc = false;
  bool detectEnabled = true;
  bool inPinch = false;
  float scaleDiff = 0;
};

}  // namespace Quenvale::GameCore
