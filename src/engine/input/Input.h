#pragma once

#include <memory>
#include <string>

#include "events/Event.h"
#include "input/PointerEvents.h"

namespace Engine {

// Fingers, mouse, keys and text, from the window or from a script, given to what they concern.
class Input {
 public:
  Input();
  ~Input();

  // Reads the window's events and hands out everything that came; called once a frame by the frame loop.
  void Update();

  // As a person would; the script and the tests use these. Events are handed out in the next Update.
  void Press(int pointer, Vector2 screenPoint);
  void Move(int pointer, Vector2 screenPoint);
  void Release(int pointer, Vector2 screenPoint);
  void Wheel(Vector2 screenPoint, Vector2 scroll);
  void PressBack();
  void Type(std::string text);

  // An edge for each press of the back key: escape on a keyboard.
  bool BackPressed() const;  // in this frame
  Event<> Back;
  // Any key or finger is held.
  bool AnythingHeld() const;
  // Screen pixels; where the finger is or was last.
  Vector2 PointerPosition(int pointer = 0) const;
  bool IsHeld(int pointer = 0) const;

  // What receives typed text; it raises the keyboard.
  void SetFocus(SceneObject* object);
  SceneObject* Focus() const;
  float KeyboardHeight() const;  // screen pixels that the keyboard covers

  static constexpr float DragThreshold = 20;  // screen pixels

 private:
  struct State;
  std::unique_ptr<State> state;
};

}  // namespace Engine
