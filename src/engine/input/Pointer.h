#pragma once

#include "input/Handlers.h"
#include "input/PointerEvents.h"

namespace Engine {

// One finger or the mouse: what is under it, what it presses and what it drags.
class Pointer {
 public:
  explicit Pointer(int number) { event.pointer = number; }

  void Press(Vector2 point);
  void Move(Vector2 point);
  void Release(Vector2 point);
  void Wheel(Vector2 point, Vector2 scroll);
  // Ends the press, drag or hover of components that were switched off.
  void LeaveStopped();

  bool IsHeld() const { return held; }
  Vector2 Position() const { return event.position; }

 private:
  void Hover(const SceneObject* hit);
  void Drag();
  void BeginDrag();
  void LetGo();

  PointerEvent event;  // what the next handler gets
  bool held = false;
  Handlers hovered;
  Handlers pressed;
  Handlers clicked;  // get a click if the pointer is released on their object
  Handlers dragged;  // set at the press, in case the pointer moves
};

}  // namespace Engine
