#pragma once

#include <algorithm>
#include <functional>
#include <optional>
#include <utility>

#include "tools/models/Models.h"

namespace ToolsCollection {

// Counts down by the time that Tick gets. At the end it calls its subscribers, and pauses until it gets new
// time.
class SimpleTimer {
 public:
  explicit SimpleTimer(float totalTime) : SimpleTimer(totalTime, totalTime) {}
  SimpleTimer(float totalTime, float timeLeft) : timeLeft(timeLeft), totalTime(totalTime) {}

  float TimeLeft() const { return timeLeft; }
  float Timescale() const { return timescale.value_or(1); }
  float Percent() const { return timeLeft / totalTime; }  // what remains, from 1 down to 0
  bool IsPaused() const { return isPause; }
  bool IsScalable() const { return isScalable; }  // for the code that calls Tick; the timer ignores it
  bool IsCompleted() const { return timeLeft <= 0; }

  void SetTotalTime(float time) {
    totalTime = time;
    SetTimeLeft(timeLeft);
  }
  void SetTimeLeft(float time) {
    isPause = false;
    timeLeft = std::min(time, totalTime);
  }
  void Restart() { SetTimeLeft(totalTime); }
  void SetPauseState(bool state) { isPause = state; }
  void SetScalableState(bool state) { isScalable = state; }
  void SetTimescale(std::optional<float> factor) { timescale = factor; }

  void Tick(float dt) { TickWithoutTimescale(Timescale() * dt); }
  void TickWithoutTimescale(float dt) {
    if (isPause) return;
    timeLeft = std::max(timeLeft - dt, 0.0f);
    if (timeLeft == 0) Complete();
  }
  void Complete() {
    timeLeft = 0;
    isPause = true;
    onComplete.OnNext();
  }

  // Nothing happens without an action.
  template <class Owner>
  Engine::Subscription SubscribeToComplete(const Owner& owner, std::function<void()> action) {
    return action ? onComplete.Subscribe(owner, std::move(action)) : Engine::Subscription();
  }

 private:
  float timeLeft;
  float totalTime;
  bool isPause = false;
  bool isScalable = false;
  std::optional<float> timescale;
  Subject onComplete;
};

}  // namespace ToolsCollection

namespace CustomEditor {
using ToolsCollection::SimpleTimer;
}
