#pragma once

#include <memory>
#include <string>

#include "events/Event.h"
#include "input/KeyEvents.h"
#include "input/PointerEvents.h"

namespace Engine {

// Passes input from fingers, mouse and keyboard, or from a script, to the scene objects.
class Input {
 public:
  Input();
  ~Input();

  // Called once a frame: reads the window's events and passes on all input.
  void Update();
  // Waits until the window reports something, at most a second: a game in the background has no frames.
  void WaitForWindow();

  // The window, scripts and tests report here what a player does. Update passes it on.
  void Press(int pointer, Vector2 screenPoint);
  void Move(int pointer, Vector2 screenPoint);
  void Release(int pointer, Vector2 screenPoint);
  void Wheel(Vector2 screenPoint, Vector2 scroll);  // in notches; up is positive
  void PressBack();
  void Type(std::string text);  // a line break is the enter key
  void PressKey(EditKey key, bool selecting = false);

  // The back key, or Escape on a keyboard. A press that ends the editing of a text doesn't count.
  bool BackPressed() const;  // in this frame
  Event<> Back;
  // Any key or finger is held.
  bool AnythingHeld() const;
  // Where the finger is or was last, in screen pixels.
  Vector2 PointerPosition(int pointer = 0) const;
  bool IsHeld(int pointer = 0) const;
  // A finger or the mouse went down in this frame, even if it is up again.
  bool HasTouchBegun() const;
  // The mouse or the first finger, pointer 0, went up in this frame, even if it is down again.
  bool HasTouchEnded() const;

  // The object that receives typed text, for which the keyboard is shown. A press elsewhere takes the focus
  // away, before any component gets that press.
  void SetFocus(SceneObject* object);
  SceneObject* Focus() const;
  float KeyboardHeight() const;  // screen pixels that the keyboard covers

  // How far a finger moves before it drags, in screen pixels.
  int DragThreshold() const;
  void SetDragThreshold(int pixels);

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace Engine
