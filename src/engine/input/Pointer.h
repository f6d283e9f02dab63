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
  // Ends what concerns components that were switched off since the last frame.
  void LeaveStopped();

  bool IsHeld() const { return held; }
  Vector2 Position() const { return event.position; }

 private:
  void Hover(const SceneObject* hit);
  void Drag();
  void BeginDrag();
  void LetGo();

  PointerEvent event;  // as the next handler is told
  bool held = false;
  Handlers hovered;
  Handlers pressed;
  Handlers clicked;  // when it is released there
  Handlers dragged;  // from the press on, in case it moves
};

}  // namespace Engine
