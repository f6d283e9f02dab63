#pragma once

#include <chrono>

#include "events/Event.h"

namespace Engine {

// Runs the program frame by frame. The order of the steps is a guarantee to all code above.
class FrameLoop {
 public:
  // Before the hooks of the frame.
  Event<> PreUpdate;

  // One frame; simulated time passes by this much.
  void Frame(double simulatedSeconds = kShortestFrame);
  // One frame of simulated time, which stands still while an answer from outside is under way: what takes the
  // answer a moment must not cost minutes of the game's. Says whether time has passed.
  bool SimulateFrame(double seconds);
  // Frames until the program quits.
  void Run();

  // Frames a second. Above 60 there are still 60: some rules of the battle count frames.
  int TargetFrameRate() const { return targetFrameRate; }
  void SetTargetFrameRate(int framesASecond) { targetFrameRate = framesASecond; }

  // Ends the program after this frame; what runs hears of it first.
  void Quit(int exitStatus = 0);
  bool IsQuitting() const { return quitting; }
  int ExitStatus() const { return status; }

  // In the background there are no frames.
  void SetPaused(bool paused);
  bool IsPaused() const { return paused; }
  // To the background and back, as when somebody takes a call.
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
