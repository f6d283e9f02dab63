#pragma once

#include <cstdint>
#include <functional>

#include "events/Event.h"

namespace Quenvale::Emberfield::Utils {

// Counts down on the game clock, which also runs while the game is paused or closed. Calls back once, in the
// first frame after its end. The callback may destroy the timer.
class Timer final {
 public:
  Timer(double startTime, double endTime, std::function<void()> onElapsed);  // seconds of the game clock
  Timer(double delay, std::function<void()> onElapsed);                      // from now on
  Timer(const Timer&) = delete;
  Timer& operator=(const Timer&) = delete;

  double StartTime() const { return startTime; }
  double EndTime() const { return endTime; }
  bool Stopped() const { return stopped; }  // it has called back, or its owner stopped it
  void SetStopped(bool stop) { stopped = stop; }

  std::int64_t CountdownValue() const;  // whole seconds left
  std::int64_t TimerValue() const;      // whole seconds since the start
  double NormalizedProgress() const;    // from 1 at the start to 0 at the end

  void SetTime(double newTime);  // sets the end
  void AddTime(double addTime) { SetTime(endTime + addTime); }
  void Reset() { SetTime(endTime); }
  void Complete();  // the end is now; the callback follows in the next frame

  // Calls back if the time is up, and returns whether it did.
  bool AssessTime();
  bool Tick() { return AssessTime(); }
  // Stops looking at the clock in each frame.
  void Dispose() { frames.Remove(); }

  Engine::Lifetime lifetime;

 private:
  void OnFrame();

  double startTime;
  double endTime = 0;
  std::function<void()> callback;
  bool stopped = false;
  Engine::Subscription frames;
};

}  // namespace Quenvale::Emberfield::Utils
