#pragma once

#include <cstdint>

#include "events/Event.h"
#include "retention/wheel/LuckyWheelState.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// Tells when the wheel gets something back: ad rolls, one after another, and all prizes when none is left. It
// makes no difference whether the game ran meanwhile, rested or was closed.
class LuckyWheelTimer {
 public:
  explicit LuckyWheelTimer(LuckyWheelState& state) : state(state) {}

  Engine::Event<> OnTimerStart;
  Engine::Event<std::int64_t> OnTimerEnd;  // so many rolls; the next one is on its way
  Engine::Event<> OnResetTimerStart;
  Engine::Event<> OnResetTimerEnd;

  // From now on it listens to the game clock, and first tells what has come due.
  void StartTimer(const LuckyWheelParams& params);

  bool IsCooldownActivated() const { return state.TimerStarted; }
  bool IsResetActivated() const { return state.ResetTimerStarted; }
  std::int64_t TimeLeft() const;  // until the next ad roll

  // These go on with the time that runs already.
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
