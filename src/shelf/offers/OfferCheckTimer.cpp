/*
 * Turns each clock tick into two offer events, one for running offers and one for triggers.
 * Handlers must be added before StartTimer, which may raise the events for the absence before it
 * returns. Later ticks arrive through the subscription until Dispose.
 */
#include "shelf/offers/OfferCheckTimer.h"

namespace Quenvale::GameCore::Features::Offers {

using Chronometer::ChronometerFeature;
using Chronometer::TickEventArgs;

void OfferCheckTimer::StartTimer(const Save::ISaveProvider& saveProvider, ChronometerFeature& chronometer) {
  // Drops the subscription of an earlier start, so that ticks aren't handled twice.
  Dispose();
  ticks =
      chronometer.Ticked.Add(*this, [this](ChronometerFeature&, const TickEventArgs& tick) { OnTick(tick); });
  // On the first launch, there is no earlier session and so no absence to report.
  if (saveProvider.IsFirstLaunch()) return;
  const auto away = static_cast<std::int64_t>(saveProvider.TimeBetweenSessions());
  OnTick({away, chronometer.ActualTime(), chronometer.TotalTime(), true});
}

void OfferCheckTimer::OnTick(const TickEventArgs& tick) {
  if (tick.OfflineTick) {
    RaisedLifetimeEvent.Raise(OfflineTimeLifetimeEvent(tick.DeltaSeconds, tick.ActualTime, tick.TotalTime));
    RaisedTriggerEvent.Raise(OfflineTimeTriggerEvent(tick.DeltaSeconds, tick.ActualTime, tick.TotalTime));
  } else {
    RaisedLifetimeEvent.Raise(TickLifetimeEvent(tick.ActualTime, tick.TotalTime));
    RaisedTriggerEvent.Raise(TickTriggerEvent(tick.ActualTime, tick.TotalTime));
  }
}

}  // namespace Quenvale::GameCore::Features::Offers
