/*
 * Builds the calendar's rows and decides which of them and which texts are visible. SetData makes
 * a row for each known event, straight in the list in the wide layout or inside a group in the
 * upright one, and then puts them in order. OnPageChanged relies on those rows, so it has to
 * follow SetData. Rows are made anew with each SetData, while groups live in a map by day and are
 * used again.
 */
#include "shelf/events/screen/EventsRightBlockController.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/clock/TimeModule.h"
#include "libs/collections/FindFirstWith.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "shelf/events/screen/LocalDate.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

using Chronometer::TimeModule;

const Engine::ComponentType<EventsRightBlockController> eventsRightBlockControllerType;

// A day's key begins with its year, so it can't be equal to this one.
constexpr const char* kEndedEventsKey = "ndvnts";

}  // namespace

void EventsRightBlockController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, eventsItemControllerTemplate, eventsDateControllerTemplate, parentToSpawn,
                eventsEmptyText, eventsNowEmptyText, eventsDurationText, eventsTimeText, bgImage,
                scrollRectBGShadowImage);
}

void EventsRightBlockController::SetData(const EventsFeature& eventsFeature,
                                         const Block<EventsItemData>& onEventEnter,
                                         const Block<EventsItemData>& onEventRewardTake,
                                         const IGameAdapter& gameAdapter) {
  // SetData runs again on each reload, and without this the old rows would stay beside the new.
  Clear();
  const auto addEvent = [&](const EventsItemData& event, EventType type) {
    const auto& known = eventsFeature.Config().eventContainerList;
    // A row without settings could show nothing, so none is made for an unknown type.
    if (!FindFirstWith(known, &EventContainer::eventId, event.eventType)) return;
    Engine::OptionalRef<EventsDateContainerController> group;
    if (!InLandscapeOrientation()) {
      group = GetDateContainerController(type == EventType::History ? nullptr : &event);
    }
    // In the wide layout the group stays empty, and the row goes straight into the list.
    Engine::SceneObject& parent = group ? group->ItemsContainer() : *parentToSpawn;
    auto& row = eventsItemControllerTemplate.Create(parent).Get<EventsItemController>();
    row.SetData(event, type, onEventEnter, onEventRewardTake, gameAdapter, eventsFeature);
    instantiatedEventItems.emplace_back(row);
    if (group) group->AddItem(row);
  };
  for (const auto& event : eventsFeature.Data()->currentEvents) {
    // A current event whose end has already passed gets no row, even if the calendar still lists
    // it.
    if (event.endDate >= TimeModule::ActualTime()) addEvent(event, EventType::Current);
  }
  for (const auto& event : eventsFeature.Data()->historyEvents) addEvent(event, EventType::History);
  for (const auto& event : eventsFeature.Data()->futureEvents) addEvent(event, EventType::Future);
  InLandscapeOrientation() ? ArrangeItems() : ArrangeGroups();
  if (bgImage) bgImage->SetPicture(eventsFeature.Config().bgSprite);
}

void EventsRightBlockController::Clear() {
  for (const auto& row : instantiatedEventItems) Destroy(row->Object());
  instantiatedEventItems.clear();
  // The groups refer to the rows destroyed above, so they have to forget them too. The groups
  // themselves remain, with a count of 0, until ArrangeGroups removes the days that got no new
  // rows.
  for (const auto& [key, group] : eventsDateControllers) group->Clear();
}

std::int64_t EventsRightBlockController::CountItems(EventType type) const {
  return std::ranges::count(instantiatedEventItems, type, [](const auto& row) { return row->EventType(); });
}

// The group of the day on which the event starts; without an event, the group of the ended events.
EventsDateContainerController& EventsRightBlockController::GetDateContainerController(
    const EventsItemData* event) {
  std::string key = kEndedEventsKey;
  if (event) {
    const LocalDate start(event->startDate);
    // An event that starts on 5 February 2024 gets the key "2024 36", and so shares a group with
    // all others of that local day.
    key = fmt::format("{} {}", start.year, start.dayOfYear);
  }
  // Adds an empty entry if the key is new, which the next lines then fill.
  auto& group = eventsDateControllers[key];
  if (!group) {
    group = eventsDateControllerTemplate.Create(*parentToSpawn).Get<EventsDateContainerController>();
    // The count begins at 0 and grows as AddItem is called.
    group->SetData({.startDate = event ? event->startDate : 0, .IsHistory = !event});
  }
  return *group;
}

// Sorts the days, and puts the ended events last, with the texts about them. Removes empty days, but keeps
// the group of ended events.
void EventsRightBlockController::ArrangeGroups() {
  // Makes the group if no event has ended yet, since the texts below need a place. It is never
  // erased here, so the reference stays valid.
  auto& ended = GetDateContainerController(nullptr);
  std::vector<Engine::Ref<EventsDateContainerController>> days;
  // The condition does more than choose what to erase: it sorts each group's rows, destroys the
  // empty days and collects the others for sorting.
  std::erase_if(eventsDateControllers, [&](const auto& entry) {
    const auto& group = entry.second;
    group->SortData();
    if (group == &ended) return false;
    const bool isEmpty = group->EventsDateData().EventsCount == 0;
    isEmpty ? Destroy(group->Object()) : days.push_back(group);
    return isEmpty;
  });
  // The map orders its keys as text, where "2024 100" comes before "2024 36", so the days are
  // sorted by their start dates.
  std::ranges::sort(days, {}, [](const auto& group) { return group->EventsDateData().startDate; });
  // Moving each group to the end in turn leaves them in the order of the list.
  for (const auto& group : days) group->Object().SetAsLastSibling();
  ended.Object().SetAsLastSibling();
  for (Engine::SceneObject* text : {&*eventsEmptyText, &*eventsTimeText}) {
    text->SetParent(&ended.ItemsContainer(), false);
    // Puts the texts below the rows of the ended events.
    text->SetAsLastSibling();
  }
}

// Sorts the events by how far their ends are from now, the farthest first.
void EventsRightBlockController::ArrangeItems() {
  // If it is 1000 now, ends at 900, 1500 and 1200 are 100, 500 and 200 away, so the order becomes
  // 1500, 1200, 900.
  std::ranges::stable_sort(instantiatedEventItems, std::greater(), [](const auto& row) {
    return std::abs(TimeModule::ActualTime() - row->Data().endDate);
  });
  for (const auto& row : instantiatedEventItems) row->Object().SetAsLastSibling();
}

void EventsRightBlockController::OnPageChanged(EventType type) {
  // The upright layout shows all types at once, so the type is ignored and only the texts about
  // ended events change.
  if (!InLandscapeOrientation()) {
    const bool hasEnded = CountItems(EventType::History) > 0;
    eventsEmptyText->SetActive(!hasEnded);
    eventsTimeText->SetActive(hasEnded);
    return;
  }
  // Rows of the other types are hidden, not destroyed, so changing the tab needs no new data.
  for (const auto& row : instantiatedEventItems) row->Object().SetActive(row->EventType() == type);
  const bool isEmpty = CountItems(type) == 0;
  const bool isHistory = type == EventType::History;
  if (scrollRectBGShadowImage) scrollRectBGShadowImage->SetActive(type != EventType::Current);
  eventsNowEmptyText->SetActive(isEmpty && type == EventType::Current);
  eventsDurationText->SetActive(!isEmpty && isHistory);
  // An empty tab of future events shows none of these three texts.
  eventsEmptyText->SetActive(isEmpty && isHistory);
}

void EventsRightBlockController::UpdateData() {
  for (const auto& row : instantiatedEventItems) row->UpdateData();
  // The headings are written again too, so that a day's name changes to today's when midnight
  // passes. The wide layout makes no groups, so there the loop has nothing to do.
  for (const auto& [key, group] : eventsDateControllers) group->UpdateViews();
}

}  // namespace Quenvale::GameCore::Features::Events
