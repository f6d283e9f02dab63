#pragma once

#include "application/Application.h"
#include "events/Event.h"
#include "frame/Clock.h"

namespace Quenvale::GameCore::Features::Ads {

// The network's offer wall, where players earn credits. Its module passes on what is told here. Nothing looks
// at the timer before the network is connected.
class IronSrcOfferWallProcessor {
 public:
  static constexpr float Delay = 300;  // seconds

  Engine::Lifetime lifetime;
  Engine::Event<bool> OfferWallAvailabilityChanged;
  Engine::Event<double> OfferWallCreditsReceived;

  void StartTimer() {
    timerStarted = true;
    lastTriggeredTime = Engine::The<Engine::Clock>().RealTime() + Delay;
  }
  void PauseTimer() { timerStarted = false; }

  bool TimerStarted() const { return timerStarted; }
  double LastTriggeredTime() const { return lastTriggeredTime; }  // in real time, when the delay is over

 private:
  bool timerStarted = false;
  double lastTriggeredTime = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
