#pragma once

#include "scene/Geometry.h"
#include "scene/Ref.h"

namespace Engine {

// One finger or the mouse. Positions are screen pixels, y upwards.
struct PointerEvent {
  int pointer = 0;
  Vector2 position;
  Vector2 pressPosition;
  Vector2 delta;             // since the last event of this pointer
  Vector2 scroll;            // of the wheel
  bool isDragging = false;   // it drags what takes drags there: no click follows
  Ref<SceneObject> pressed;  // what was under the press
};

// What components implement to hear of the pointer. An event goes to the nearest object upwards, from what
// was hit, that has a component for it; there all components that implement it hear of it. Down, up and click
// belong together: the click comes only where the press began.
class PointerDownHandler {
 public:
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};
class PointerUpHandler {
 public:
  virtual void OnPointerUp(const PointerEvent& event) = 0;
};
class PointerClickHandler {
 public:
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};
class PointerEnterHandler {
 public:
  virtual void OnPointerEnter(const PointerEvent& event) = 0;
};
class PointerExitHandler {
 public:
  virtual void OnPointerExit(const PointerEvent& event) = 0;
};
// At the press, before anything moved: for lists that stop their coasting.
class PotentialDragHandler {
 public:
  virtual void OnPotentialDrag(const PointerEvent& event) = 0;
};
class BeginDragHandler {
 public:
  virtual void OnBeginDrag(const PointerEvent& event) = 0;
};
class DragHandler {
 public:
  virtual void OnDrag(const PointerEvent& event) = 0;
};
class EndDragHandler {
 public:
  virtual void OnEndDrag(const PointerEvent& event) = 0;
};
class ScrollHandler {
 public:
  virtual void OnScroll(const PointerEvent& event) = 0;
};

// What components implement to be pressed only on a part of their rectangle, with all that is below their
// object. Elsewhere a press goes through to what lies behind.
class PressFilter {
 public:
  virtual bool TakesPressAt(Vector2 screenPoint) const = 0;
};

}  // namespace Engine
