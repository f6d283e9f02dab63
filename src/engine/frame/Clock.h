#pragma once

#include <cstdint>
#include <functional>

namespace Engine {

// The one source of time. In a window it follows the machine; without one, time is simulated: it passes as
// fast as the frames do, and a run goes on where the last one with the same data folder ended.
class Clock {
 public:
  Clock();

  // How long this frame lasts. Scaled time obeys the time scale and is at most 0.1 s a frame.
  float FrameTime() const { return isInFixedStep ? kFixedStep : frameTime; }
  float RealFrameTime() const { return realFrameTime; }
  // Seconds since the program's start.
  double Time() const { return time; }
  double RealTime() const { return realTime; }
  std::int64_t FrameCount() const { return frameCount; }

  float TimeScale() const { return timeScale; }
  void SetTimeScale(float scale) { timeScale = scale; }

  // What runs in constant steps finds this as the frame time.
  static constexpr float kFixedStep = 0.02f;
  void SetInFixedStep(bool isIn) { isInFixedStep = isIn; }

  // Both stand still within a frame, and while the program is paused.
  double UnixTime() const { return now.unixTime; }  // the wall clock, in seconds since 1970 in UTC
  double BootTime() const { return now.bootTime; }  // seconds since the device started, its sleep included
  int ZoneOffset(double unixTime) const;  // seconds that the local zone is ahead of UTC at that moment

  bool IsSimulated() const { return simulated; }
  // Sets both clocks of simulated time, as when somebody changes the device's clock or starts it anew.
  void Simulate(double unixTime, double bootTime);
  // Time that passes without frames, as when the program sleeps in the background; simulated time only.
  void Skip(double seconds);

  // Begins the next frame. Simulated time takes the given length, real time measures.
  void BeginFrame(double simulatedSeconds = 1.0 / 60);
  // Real time goes on counting from now: what passed since the last frame belongs to none.
  void ForgetElapsed();
  // How long ago the last frame began, the machine's sleep included; 0 in simulated time.
  double SecondsSinceFrame() const;

  // What the machine's clocks show.
  struct Reading {
    double steady;  // never set, and stands still while the machine sleeps
    double unixTime;
    double bootTime;
  };
  std::function<Reading()> readMachine;  // tests bring their own

 private:
  bool simulated;
  bool isInFixedStep = false;
  float frameTime = 0;
  float realFrameTime = 0;
  double time = 0;
  double realTime = 0;
  float timeScale = 1;
  std::int64_t frameCount = 0;
  Reading now;
};

}  // namespace Engine
