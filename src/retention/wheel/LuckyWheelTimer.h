#pragma once

#include <cstdint>

#include "events/Event.h"
#include "retention/wheel/LuckyWheelState.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// Tells when the player gets the next ad roll, and when all prizes come back after the last one was won. The
// time goes on while the game is paused or closed.
class LuckyWheelTimer {
 public:
  explicit LuckyWheelTimer(LuckyWheelState& state) : state(state) {}

  Engine::Event<> OnTimerStart;
  Engine::Event<std::int64_t> OnTimerEnd;  // gives the number of new ad rolls
  Engine::Event<> OnResetTimerStart;
  Engine::Event<> OnResetTimerEnd;

  // Starts listening to the game clock, and raises the events that have come due.
  void StartTimer(const LuckyWheelParams& params);

  bool IsCooldownActivated() const { return state.TimerStarted; }
  bool IsResetActivated() const { return state.ResetTimerStarted; }
  std::int64_t TimeLeft() const;  // until the next ad roll

  // The first two start the timers for ad rolls and for prizes, unless they run already.
  void StartEnergyCooldown();
  void ResetCoolDown();
  void StopEnergyCooldown();

  Engine::Lifetime lifetime;

 private:
  void OnTick(std::int64_t totalTime);

  LuckyWheelState& state;
  std::int64_t recoveryTime = 1;
  std::int64_t resetTime = 0;
  Engine::Subscription ticks;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
