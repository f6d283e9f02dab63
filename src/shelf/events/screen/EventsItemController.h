/*
 * Declares a row of the calendar, which shows one event as running, ended or coming, and offers to
 * enter it or take its reward. The row keeps its own copy of the event and a pointer to the
 * settings of its type, so SetData must come before anything else is shown. After that, the texts
 * depend on the clock and the language, and the update methods work from the stored state alone.
 */
#pragma once

#include <cstdint>
#include <string>

#include "canvas/CanvasGroup.h"
#include "core/adapters/IGameAdapter.h"
#include "shelf/events/EventsFeature.h"
#include "shelf/events/screen/EventsTimeController.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Events {

// The parts of the calendar: what runs now, what has ended, and what comes.
enum class EventType : std::int32_t { Current = 0, History = 1, Future = 2 };

// An event in the calendar.
class EventsItemController final : public Engine::Component {
 public:
  // The event's type has to be in the settings' eventContainerList.
  void SetData(const EventsItemData& newData, EventType newEventType, Block<EventsItemData> onEventEnter,
               Block<EventsItemData> onEventRewardTake, const IGameAdapter& gameAdapter,
               const EventsFeature& eventsFeature);
  void UpdateData();  // call it once a second
  // Needs the settings found by SetData and doesn't check for them, unlike UpdateData.
  void UpdateLocalization();
  void SetFaded() { fader->SetAlpha(targetFade); }

  const EventsItemData& Data() const { return data; }
  // Inside the class this method hides the enum's name, so members declared after it must write
  // Events::EventType.
  Events::EventType EventType() const { return eventType; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  // Both differences are in seconds and have a sign: this one is negative before the end, the next
  // one after the start.
  std::int64_t SecondsSinceEnd() const;
  std::int64_t SecondsToStart() const;
  bool StartsSoon() const;
  void UpdateUpright();
  void ShowCountdown();
  std::string TimeText() const;
  std::string TimerText() const;
  std::string TimeSinceEnd() const;
  std::string StartDate() const;

  std::string timerSoonLocKey = "EVENTS_SOON";
  std::string hoursBeforeKey = "EVENTS_HOURS_BEFORE";
  std::string shorterThanHourBeforeKey = "SHORTER_THAN_HOUR";
  // The weekday's number replaces {0} before the text is looked up.
  std::string daysOfWeekKey = "DAYS_OF_WEEK_{0}";
  std::string notificationDateKey = "NOTIFICACTION_DATE";
  float targetFade = 0.5f;

  Engine::Ref<Engine::CanvasGroup> fader;
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Views::CatalogSpriteView> iconImage;
  Engine::Ref<Engine::Text> eventNameText;
  Engine::Ref<Engine::Text> timer;
  Engine::OptionalRef<Engine::SceneObject> starImage;
  Engine::Ref<Engine::Button> enterButton;
  Engine::OptionalRef<Engine::SceneObject> blockedEnterButton;
  Engine::Ref<Engine::Button> takeButton;
  Engine::Ref<Engine::SceneObject> notificationContainer;
  Engine::Ref<Engine::Text> notificationText;

  // Only in the upright layout.
  Engine::OptionalRef<Engine::Text> timeText;
  // UpdateUpright uses this and timeText without a check, so the upright layout must set both.
  Engine::OptionalRef<Engine::SceneObject> hotIcon;
  Engine::OptionalRef<Engine::SceneObject> timerIconContainer;

  // Only in the wide layout: the time until the event starts.
  Engine::OptionalRef<Engine::SceneObject> timerContainer;
  // ShowCountdown uses all three parts without a check, so the wide layout must set them.
  Engine::OptionalRef<EventsTimeController> daysContainer;
  Engine::OptionalRef<EventsTimeController> hoursContainer;
  Engine::OptionalRef<EventsTimeController> minutesContainer;

  Engine::Color rareColor;
  Engine::Color defaultTimerColor;
  Engine::Color selectedTimerColor;
  Engine::Color currentEventColor;
  Engine::Color rareEventColor;
  Engine::Color futureEventColor;
  Engine::Color endedEventColor;
  Engine::Color rareEventTextColor;
  Engine::Color futureEventTextColor;
  Engine::Color endedEventTextColor;

  // Null until SetData finds the event's type. It is borrowed from the feature's settings, so the
  // row must not free it.
  const EventContainer* itemConfig = nullptr;
  // The click handlers pass this copy on, so they don't depend on the calendar's lists staying
  // alive.
  EventsItemData data;
  Events::EventType eventType = Events::EventType::Current;
};

}  // namespace Quenvale::GameCore::Features::Events
