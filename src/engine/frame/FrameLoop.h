#pragma once

#include <chrono>

#include "events/Event.h"

namespace Engine {

// Runs the program frame by frame. Other code relies on the order: input, hooks of components, tasks,
// motions, late hooks, layout, drawing.
class FrameLoop {
 public:
  // Raised before the hooks of components.
  Event<> PreUpdate;

  void Frame(double simulatedSeconds = kShortestFrame);
  // Runs one frame of simulated time, which stands still while the network or the disk owes an answer:
  // otherwise minutes of the game could pass until it comes. Returns whether time has passed.
  bool SimulateFrame(double seconds);
  // Runs frames until the program quits.
  void Run();

  // Frames per second. Values above 60 have no effect, since some rules of the battle count frames.
  int TargetFrameRate() const { return targetFrameRate; }
  void SetTargetFrameRate(int framesASecond) { targetFrameRate = framesASecond; }

  // Calls OnQuit of all running components, and ends the program after this frame.
  void Quit(int exitStatus = 0);
  bool IsQuitting() const { return quitting; }
  int ExitStatus() const { return status; }

  // The program is paused in the background. No frames run then.
  void SetPaused(bool paused);
  bool IsPaused() const { return paused; }
  // Blocks for `seconds`, or skips them in simulated time.
  void PauseFor(double seconds);

  static constexpr double kShortestFrame = 1.0 / 60;

 private:
  void RunFixedSteps();
  void CountStandstillAsPause();
  bool IsLoading();
  bool IsToBeShown();
  void WaitForNextFrame();
  double FrameLength() const;

  int targetFrameRate = 60;
  double fixedStepsBehind = 0;
  std::chrono::steady_clock::time_point nextFrame{};
  std::chrono::steady_clock::time_point lastShown{};
  bool isLoading = true;
  bool quitting = false;
  int status = 0;
  bool paused = false;
};

}  // namespace Engine
