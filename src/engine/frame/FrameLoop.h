#pragma once

#include "events/Event.h"

namespace Engine {

// Runs the program frame by frame. The order of the steps is a guarantee to all code above.
class FrameLoop {
 public:
  // Before the hooks of the frame.
  Event<> PreUpdate;

  // One frame; simulated time passes by this much.
  void Frame(double simulatedSeconds = 1.0 / 60);
  // Frames until the program quits.
  void Run();

  // Ends the program after this frame; what runs hears of it first.
  void Quit();
  bool IsQuitting() const { return quitting; }

  // The program goes to the background: no frames, until it comes back.
  void SetPaused(bool paused);
  bool IsPaused() const { return paused; }

 private:
  void RunFixedSteps();

  double fixedStepsBehind = 0;
  bool quitting = false;
  bool paused = false;
};

}  // namespace Engine
