#pragma once

#include "application/Application.h"
#include "events/Event.h"
#include "frame/Clock.h"

namespace Quenvale::GameCore::Features::Ads {

// The network's offer wall, where players earn credits. IronSrcAdsNetModule passes on its events. Nothing
// uses the timer as long as the network isn't connected.
class IronSrcOfferWallProcessor {
 public:
  static constexpr float Delay = 300;  // seconds that the timer runs

  Engine::Lifetime lifetime;
  Engine::Event<bool> OfferWallAvailabilityChanged;
  Engine::Event<double> OfferWallCreditsReceived;

  void StartTimer() {
    timerStarted = true;
    lastTriggeredTime = Engine::The<Engine::Clock>().RealTime() + Delay;
  }
  void PauseTimer() { timerStarted = false; }

  bool TimerStarted() const { return timerStarted; }
  double LastTriggeredTime() const { return lastTriggeredTime; }  // the real time when the delay is over

 private:
  bool timerStarted = false;
  double lastTriggeredTime = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
