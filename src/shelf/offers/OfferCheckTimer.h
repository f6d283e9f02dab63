#pragma once

#include "core/clock/ChronometerFeature.h"
#include "persistence/save/ISaveProvider.h"
#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/triggers/OfferTriggerEvent.h"

namespace Quenvale::GameCore::Features::Offers {

// Tells the offers of every second, and of the time that the player was away. First the offers that run hear
// of it, then those that may start: so one that has just run out can start again at once.
class OfferCheckTimer {
 public:
  Engine::Lifetime lifetime;

  Engine::Event<const OfferLifetimeEvent&> RaisedLifetimeEvent;
  Engine::Event<const OfferTriggerEvent&> RaisedTriggerEvent;

  // Unless it is the first launch, the time since the last one is told at once.
  void StartTimer(const Save::ISaveProvider& saveProvider, Chronometer::ChronometerFeature& chronometer);
  void Dispose() { ticks.Remove(); }

 private:
  void OnTick(const Chronometer::TickEventArgs& tick);

  Engine::Subscription ticks;
};

}  // namespace Quenvale::GameCore::Features::Offers
