/*
 * Keeps two deadlines in the shared LuckyWheelState and checks them against the game clock.
 * StartTimer takes over the durations and subscribes to the ticks, and OnTick raises the end
 * events. The countdown for rolls renews itself until it is stopped, while the one for prizes runs
 * once per start.
 */
#include "retention/wheel/LuckyWheelTimer.h"

#include <algorithm>

#include "core/clock/TimeModule.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

using Chronometer::ChronometerTickEventArgs;
using Chronometer::TimeModule;

void LuckyWheelTimer::StartTimer(const LuckyWheelParams& params) {
  recoveryTime = params.RecoveryTime;
  resetTime = params.ResetTime;
  // Shorter times in the parameters also count for running timers.
  const std::int64_t now = TimeModule::TotalTime();
  state.EndTime = std::min(state.EndTime, now + recoveryTime);
  state.ResetTime = std::min(state.ResetTime, now + resetTime);

  ticks.Remove();
  ticks = TimeModule::Ticked().Add(
      *this, [this](TimeModule&, const ChronometerTickEventArgs& tick) { OnTick(tick.TotalTime); });
  // Catches up at once on what came due before this call, without waiting for the first tick.
  OnTick(now);
}

std::int64_t LuckyWheelTimer::TimeLeft() const {
  return state.TimerStarted ? std::max<std::int64_t>(state.EndTime - TimeModule::TotalTime(), 0) : 0;
}

void LuckyWheelTimer::StartEnergyCooldown() {
  if (state.TimerStarted) return;
  state.TimerStarted = true;
  state.EndTime = TimeModule::TotalTime() + recoveryTime;
  OnTimerStart.Raise();
}

void LuckyWheelTimer::StopEnergyCooldown() {
  state.TimerStarted = false;
  state.EndTime = 0;
}

void LuckyWheelTimer::ResetCoolDown() {
  if (state.ResetTimerStarted) return;
  state.ResetTimerStarted = true;
  state.ResetTime = TimeModule::TotalTime() + resetTime;
  OnResetTimerStart.Raise();
}

void LuckyWheelTimer::OnTick(std::int64_t totalTime) {
  if (state.TimerStarted && totalTime >= state.EndTime) {
    // Counts missed periods too: with recoveryTime 100, EndTime 1000 and totalTime 1250 this gives
    // 3 rolls, and EndTime becomes 1300.
    const std::int64_t rolls = 1 + (totalTime - state.EndTime) / recoveryTime;
    // Moved before the event, so a listener that stops the countdown has the last word.
    state.EndTime += rolls * recoveryTime;
    OnTimerEnd.Raise(rolls);
  }
  if (state.ResetTimerStarted && totalTime >= state.ResetTime) {
    state.ResetTimerStarted = false;
    state.ResetTime = 0;
    OnResetTimerEnd.Raise();
  }
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
