/*
 * Handles the choice of a tab: marks events as seen, refreshes the counters on the buttons and
 * tells the listener which type to show. SetData connects the buttons and at once chooses the
 * current events, so the listener must be ready for a call before SetData returns. The upright
 * layout has no tabs; there the same path runs once for each SetData and marks all three lists.
 */
#include "shelf/events/screen/EventsLeftBlockController.h"

#include <utility>

#include "core/results/DelegateUtils.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

const Engine::ComponentType<EventsDateButtonController> eventsDateButtonControllerType;
const Engine::ComponentType<EventsLeftBlockController> eventsLeftBlockControllerType;

}  // namespace

void EventsDateButtonController::SetCounter(std::int32_t count) {
  notificationCounter->SetActive(count > 0);
  notificationCounterText->SetText(std::to_string(count));
}

void EventsLeftBlockController::SetData(EventsFeature& newEventsFeature, Block<EventType> newOnPageChanged) {
  eventsFeature = newEventsFeature;
  onPageChanged = std::move(newOnPageChanged);
  if (pushToggle) pushToggle->SetIsOn(false);
  if (gameIconImage) gameIconImage->SetPicture(eventsFeature->Config().gameSprite);
  if (InLandscapeOrientation()) {
    for (const auto& [button, type] : {std::pair(nowDateButton, EventType::Current),
                                       {soonDateButton, EventType::Future},
                                       {beforeDateButton, EventType::History}}) {
      // SetData runs again after each load of the calendar, so the old handlers are removed first,
      // or one click could choose the tab several times.
      button->Button().Clicked.Clear();
      // The type is copied into the handler, because the loop's own is gone by the time of a
      // click.
      button->Button().Clicked.Add(*this, [this, type = type] { OnButtonSelected(type); });
    }
  }
  OnButtonSelected(EventType::Current);
}

void EventsLeftBlockController::UpdateCounters() {
  if (!InLandscapeOrientation()) return;
  nowDateButton->SetCounter(eventsFeature->GetCurrentEventCounter());
  soonDateButton->SetCounter(eventsFeature->GetFutureEventCounter());
  beforeDateButton->SetCounter(eventsFeature->GetHistoryEventCounter());
}

void EventsLeftBlockController::OnButtonSelected(EventType type) {
  if (pushContainer) pushContainer->SetActive(false);
  // After a failed first load there may be no calendar to mark, yet the listener is still told of
  // the page.
  if (eventsFeature->Data()) Mark(type);
  // Comes after the marking, so that the counters take the events just seen into account.
  UpdateCounters();
  DelegateUtils::SafeInvoke(onPageChanged, type);
}

void EventsLeftBlockController::Mark(EventType type) {
  const bool isWide = InLandscapeOrientation();
  const auto see = [&](const std::vector<EventsItemData>& events, EventType where) {
    // In the wide layout only the chosen tab's events are on screen, so the others stay unseen.
    if (isWide && type != where) return;
    for (const auto& event : events) eventsFeature->SetEventViewed(event);
  };
  see(eventsFeature->Data()->currentEvents, EventType::Current);
  see(eventsFeature->Data()->futureEvents, EventType::Future);
  see(eventsFeature->Data()->historyEvents, EventType::History);
  if (!isWide) return;

  for (const auto& [button, itsType] : {std::pair(nowDateButton, EventType::Current),
                                        {soonDateButton, EventType::Future},
                                        {beforeDateButton, EventType::History}}) {
    button->SetSelectedBGEnabled(type == itsType);
    button->SetDescColor(type == itsType);
  }
  // A line between the two unselected buttons, if they are neighbours.
  nowDateButton->SetDivImageEnabled(type == EventType::History);
  // With Future chosen neither line shows, as the chosen button lies between the other two.
  soonDateButton->SetDivImageEnabled(type == EventType::Current);
  gameIconContainer->SetActive(true);
}

}  // namespace Quenvale::GameCore::Features::Events
