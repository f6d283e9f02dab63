/*
 * Fills one row of the calendar and keeps its times up to date. SetData stores the event, finds
 * its settings, connects the buttons and decides which of them show; it ends in UpdateData, which
 * sets the colours and then calls UpdateLocalization for the texts. Later calls of UpdateData
 * repeat only that second part, so the buttons stay as SetData left them. The upright and the wide
 * layout have different widgets, and each branch touches only those of its own layout.
 */
#include "shelf/events/screen/EventsItemController.h"

#include <fmt/format.h>

#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "libs/collections/FindFirstWith.h"
#include "libs/text/DateUtils.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "shelf/events/screen/LocalDate.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

using Chronometer::TimeModule;
using Localization::Modificator;
using Localization::TheTexts;

const Engine::ComponentType<EventsItemController> eventsItemControllerType;

constexpr const char* kMonthKey = "MONTH_{0}";
constexpr const char* kHoursShortKey = "HOURS_SHORT";
constexpr const char* kMinutesShortKey = "MINUTES_SHORT";

// Also false if there is no clans feature, since the pointer is tested before the state is read.
bool PlayerHasClan() {
  const auto* clans = Clans::ClanFeatureExtensions::Clans(*QVGC::Features());
  return clans && clans->Core().State().Clan();
}

}  // namespace

void EventsItemController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, timerSoonLocKey, hoursBeforeKey, shorterThanHourBeforeKey, daysOfWeekKey,
                notificationDateKey, targetFade, fader, background, iconImage, eventNameText, timer,
                starImage, enterButton, blockedEnterButton, takeButton, notificationContainer,
                notificationText, timeText, hotIcon, timerIconContainer, timerContainer, daysContainer,
                hoursContainer, minutesContainer, rareColor, defaultTimerColor, selectedTimerColor,
                currentEventColor, rareEventColor, futureEventColor, endedEventColor, rareEventTextColor,
                futureEventTextColor, endedEventTextColor);
}

void EventsItemController::OnCreated() {
  Localization::LocalizationFeature::OnLocalizeEvent().Add(*this, [this] {
    // The language can change before SetData has found the settings, which UpdateLocalization
    // reads without a check.
    if (itemConfig) UpdateLocalization();
  });
}

void EventsItemController::SetData(const EventsItemData& newData, Events::EventType newEventType,
                                   Block<EventsItemData> onEventEnter,
                                   Block<EventsItemData> onEventRewardTake, const IGameAdapter& gameAdapter,
                                   const EventsFeature& eventsFeature) {
  data = newData;
  eventType = newEventType;
  // Points into the feature's settings and isn't a copy, so that list must stay in place as long
  // as the row uses it.
  itemConfig =
      FindFirstWith(eventsFeature.Config().eventContainerList, &EventContainer::eventId, data.eventType);
  // An event of an unknown type gets no click handlers, and later calls of UpdateData return at
  // once.
  if (!itemConfig) return;
  enterButton->Clicked.Add(*this, [this, onEventEnter = std::move(onEventEnter)] { onEventEnter(data); });
  takeButton->Clicked.Add(*this, [this, take = std::move(onEventRewardTake)] { take(data); });

  const bool canEnter = eventType == EventType::Current && PlayerHasClan();
  // The flag canTakeReward alone isn't enough: a reward already noted as taken, looked up by the
  // event's end date, hides the button too.
  const bool canTake = eventType == EventType::History && data.canTakeReward &&
                       !eventsFeature.IsContainsInRewardsTaken(data.endDate);
  enterButton->Object().SetActive(canEnter);
  if (blockedEnterButton) blockedEnterButton->SetActive(false);
  takeButton->Object().SetActive(canTake);
  // The game is asked only about an event the player can enter, since a false canEnter ends the
  // condition.
  notificationContainer->SetActive(
      canEnter && gameAdapter.CheckCanBattle(data.eventType, data.endDate, data.additionalData));
  notificationText->SetText("1");
  if (starImage) starImage->SetActive(itemConfig->isRare);
  if (timerContainer) timerContainer->SetActive(eventType == EventType::Future);
  iconImage->SetPicture(itemConfig->sprite);
  UpdateData();
}

std::int64_t EventsItemController::SecondsSinceEnd() const {
  // Negative while the event still runs; TimerText turns the sign to get the time left.
  return TimeModule::ActualTime() - data.endDate;
}
std::int64_t EventsItemController::SecondsToStart() const {
  return data.startDate - TimeModule::ActualTime();
}
bool EventsItemController::StartsSoon() const {
  // Both ends count: with 3600 or 1 seconds left the event starts soon, with 3601 or 0 it doesn't.
  return SecondsToStart() >= 1 && SecondsToStart() <= DateUtils::SecondsInHour;
}

void EventsItemController::UpdateData() {
  if (!itemConfig) return;
  const bool isCurrent = eventType == EventType::Current;
  // Rare wins over current, so a rare event keeps its colour in every part of the calendar.
  eventNameText->SetColor(itemConfig->isRare ? rareColor
                          : isCurrent        ? Engine::Color{0, 0, 0, 1}
                                             : Engine::Color::White());
  if (InLandscapeOrientation()) {
    // The wide layout uses the background only as a mark of current events, while the upright one
    // colours it for each type.
    background->Object().SetActive(isCurrent);
  } else {
    UpdateUpright();
  }
  timer->SetColor(isCurrent ? selectedTimerColor : defaultTimerColor);
  UpdateLocalization();
}

void EventsItemController::UpdateUpright() {
  const bool isCurrent = eventType == EventType::Current;
  if (isCurrent) {
    background->SetColor(currentEventColor);
  } else if (eventType == EventType::History) {
    background->SetColor(endedEventColor);
    timeText->SetColor(endedEventTextColor);
  } else {
    background->SetColor(itemConfig->isRare ? rareEventColor : futureEventColor);
    timeText->SetColor(itemConfig->isRare ? rareEventTextColor : futureEventTextColor);
  }
  // Exactly one of the icon and the time shows. That is why a current event needs no colour for
  // timeText above.
  hotIcon->SetActive(isCurrent || StartsSoon());
  timeText->Object().SetActive(!isCurrent && !StartsSoon());
}

void EventsItemController::UpdateLocalization() {
  eventNameText->SetText(TheTexts().Get(itemConfig->nameLoc, Modificator::ToUpper));
  timer->SetText(TimerText());
  if (InLandscapeOrientation()) {
    if (eventType == EventType::Future) ShowCountdown();
    // The widgets below exist only in the upright layout, so the wide one must leave here.
    return;
  }
  timeText->SetText(TimeText());
  timer->Object().SetActive(eventType == EventType::Current);
  timerIconContainer->SetActive(eventType == EventType::Future);
  // Goes by the event's own flag, not by the list of rewards taken that SetData consults.
  if (eventType == EventType::History && !data.canTakeReward) SetFaded();
}

void EventsItemController::ShowCountdown() {
  // The absolute value keeps the parts positive if the start passes before the calendar is loaded
  // again. With 93784 seconds left, the three parts get 1 day, 2 hours and 3 minutes.
  const TimeSpan left(std::abs(SecondsToStart()));
  const auto days = static_cast<std::int32_t>(left.TotalDays());
  const auto hours = static_cast<std::int32_t>(left.Hours());
  daysContainer->SetData(days, StartsSoon(), true);
  hoursContainer->SetData(hours, StartsSoon(), days == 0);
  // The last argument tells a part whether all the larger ones are zero; days have none above
  // them, so they get true.
  minutesContainer->SetData(static_cast<std::int32_t>(left.Minutes()), StartsSoon(), days == 0 && hours == 0);
}

// When the event starts, or how long ago it ended; after a day, the date of its end.
std::string EventsItemController::TimeText() const {
  if (eventType != EventType::History) {
    const LocalDate start(data.startDate);
    return fmt::format("{:02}.{:02}", start.hour, start.minute);
  }
  const auto text = [](const char* key) { return TheTexts().Get(key, Modificator::ToLower); };
  const std::int64_t seconds = SecondsSinceEnd();
  if (seconds >= DateUtils::SecondsInDay) {
    const LocalDate end(data.endDate);
    return fmt::format("{}\n{}", end.day, text(Engine::Format(kMonthKey, end.month).c_str()));
  }
  if (seconds >= DateUtils::SecondsInHour) {
    // Adding half an hour before the division rounds to the nearest hour: 5399 seconds give 1 and
    // 5400 give 2. Just under a day gives 24.
    return fmt::format("{} {}", (seconds + DateUtils::SecondsInHour / 2) / DateUtils::SecondsInHour,
                       text(kHoursShortKey));
  }
  // Rounded in the same way: 89 seconds give 1 minute, 90 give 2, and 3599 give 60.
  if (seconds >= 60) return fmt::format("{} {}", (seconds + 30) / 60, text(kMinutesShortKey));
  // An end date slightly ahead of the clock lands here as well, since its negative seconds fail
  // every test above.
  return "<1 " + text(kMinutesShortKey);
}

std::string EventsItemController::TimerText() const {
  if (eventType == EventType::Current) {
    return DateUtils::BuildHHMMSS(static_cast<float>(-SecondsSinceEnd()));
  }
  if (eventType == EventType::History) return TimeSinceEnd();
  return StartsSoon() ? TheTexts().Get(timerSoonLocKey, Modificator::ToUpper) : StartDate();
}

std::string EventsItemController::TimeSinceEnd() const {
  const TimeSpan passed(SecondsSinceEnd());
  if (passed.TotalHours() < 1) return TheTexts().Get(shorterThanHourBeforeKey, Modificator::ToUpper);
  // Only one unit is named: hours until a full day has passed, then days.
  const std::string time = passed.TotalDays() >= 1
                               ? TheTexts().Get("PLURAL_DAYS", passed.TotalDays(), Modificator::ToUpper)
                               : TheTexts().Get("PLURAL_HOURS", passed.TotalHours(), Modificator::ToUpper);
  return time + " " + TheTexts().Get(hoursBeforeKey, Modificator::ToUpper);
}

std::string EventsItemController::StartDate() const {
  const LocalDate start(data.startDate);
  // Pads with a zero, so 7 becomes 07. The weekday comes first among the arguments, and the
  // translated pattern decides where each one goes.
  const auto twoDigits = [](int number) { return fmt::format("{:02}", number); };
  return Engine::Format(TheTexts().Get(notificationDateKey),
                        TheTexts().Get(Engine::Format(daysOfWeekKey, start.dayOfWeek), Modificator::ToUpper),
                        twoDigits(start.day), twoDigits(start.month), twoDigits(start.hour),
                        twoDigits(start.minute));
}

}  // namespace Quenvale::GameCore::Features::Events
