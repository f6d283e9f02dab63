#pragma once

#include "core/clock/ChronometerFeature.h"
#include "persistence/save/ISaveProvider.h"
#include "shelf/offers/lifetime/OfferLifetimeEvent.h"
#include "shelf/offers/triggers/OfferTriggerEvent.h"

namespace Quenvale::GameCore::Features::Offers {

// Raises events when the game clock ticks, and when the player comes back. The event for running offers comes
// first, so an offer that has just run out can start again at once.
class OfferCheckTimer {
 public:
  Engine::Lifetime lifetime;

  Engine::Event<const OfferLifetimeEvent&> RaisedLifetimeEvent;
  Engine::Event<const OfferTriggerEvent&> RaisedTriggerEvent;

  // Raises the events for the player's last absence at once.
  void StartTimer(const Save::ISaveProvider& saveProvider, Chronometer::ChronometerFeature& chronometer);
  void Dispose() { ticks.Remove(); }

 private:
  void OnTick(const Chronometer::TickEventArgs& tick);

  Engine::Subscription ticks;
};

}  // namespace Quenvale::GameCore::Features::Offers
