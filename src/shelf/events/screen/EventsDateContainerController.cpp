/*
 * Writes the heading of a group of events, with its date and count, and keeps the group's rows in
 * order. SetData comes first, then each AddItem takes the count from the list; a later SetData
 * would replace that count with its own. SortData has to run after the last AddItem, which only
 * appends. A language change writes the texts again.
 */
#include "shelf/events/screen/EventsDateContainerController.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/clock/TimeModule.h"
#include "scene/ComponentType.h"
#include "shelf/events/screen/LocalDate.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

using Localization::Modificator;
using Localization::TheTexts;

const Engine::ComponentType<EventsDateContainerController> eventsDateContainerControllerType;

}  // namespace

void EventsDateContainerController::OnCreated() {
  Localization::LocalizationFeature::OnLocalizeEvent().Add(*this, [this] { UpdateViews(); });
}

void EventsDateContainerController::SetData(const Events::EventsDateData& newData) {
  eventsDateData = newData;
  UpdateViews();
}

void EventsDateContainerController::UpdateViews() {
  dateText->SetText(eventsDateData.IsHistory ? TheTexts().Get("EVENTS_ENDED") : DateText());
  eventsCountText->SetText(TheTexts().Get("EVENTS_PLURAL", eventsDateData.EventsCount));
}

std::string EventsDateContainerController::DateText() const {
  const LocalDate date(eventsDateData.startDate);
  const LocalDate today(Chronometer::TimeModule::ActualTime());
  // The year is compared too, or the same day of another year would pass for today.
  const bool isToday = date.year == today.year && date.dayOfYear == today.dayOfYear;
  const std::string day =
      isToday ? TheTexts().Get("EVENTS_TODAY")
              : TheTexts().Get(Engine::Format("DAYS_OF_WEEK_{0}", date.dayOfWeek), Modificator::ToUpper);
  const std::string month = TheTexts().Get(Engine::Format("MONTH_{0}", date.month), Modificator::ToUpper);
  return fmt::format("{}, {} {}", day, date.day, month);
}

void EventsDateContainerController::AddItem(EventsItemController& row) {
  itemList.emplace_back(row);
  eventsDateData.EventsCount = static_cast<std::int32_t>(itemList.size());
  UpdateViews();
}

void EventsDateContainerController::SortData() {
  // False sorts before true, hence the negation. Starts of 100 without a reward, 300 with one and
  // 200 with one end as 200, 300, 100. Equal rows keep their order.
  std::ranges::stable_sort(itemList, {}, [](const auto& row) {
    return std::pair(!row->Data().canTakeReward, row->Data().startDate);
  });
  for (std::size_t i = 0; i < itemList.size(); ++i) itemList[i]->Object().SetSiblingIndex(i);
}

void EventsDateContainerController::Clear() {
  itemList.clear();
  // The text keeps the old count until the next AddItem or UpdateViews.
  eventsDateData.EventsCount = 0;
}

}  // namespace Quenvale::GameCore::Features::Events
