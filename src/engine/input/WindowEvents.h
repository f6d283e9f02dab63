#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "scene/Geometry.h"

union SDL_Event;

namespace Engine {

class Input;

// Reads the window's events and passes the player's input to Input. Does nothing without a window.
class WindowEvents {
 public:
  void Read(Input& input);
  // Waits until there is an event to read, at most a second.
  static void Wait();

  static bool IsAnyKeyHeld();
  // Switches typing on or off; a phone shows or hides its keyboard.
  static void ShowKeyboard(bool show);

 private:
  void Pass(const SDL_Event& event, Input& input);
  void PassFinger(const SDL_Event& event, Input& input);
  int NumberOf(std::int64_t finger);

  bool isCommandHeld = false;  // the last key event was a press with Ctrl or Cmd, but without Alt
  // The system's ids of the fingers that are down. A finger's index here is its pointer number in Input.
  std::vector<std::optional<std::int64_t>> fingers;
};

}  // namespace Engine
