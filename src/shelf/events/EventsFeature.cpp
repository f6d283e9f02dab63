/*
 * Keeps the calendar of events, counts what is new in it and leads rewards from the server's
 * permission to its confirmation. GetMainInfo fills data, which the counters compare with the
 * saved end dates in state. For a reward, TakeRewardAndSubmitResult asks the server, the caller
 * pays through TakeReward and then calls the callback it was given, which saves the game and
 * submits the result. Handlers registered for an event type take precedence over the game adapter.
 * InitProcess has to run before all calls that need the network or the game.
 */
#include "shelf/events/EventsFeature.h"

#include <fmt/format.h>

#include <algorithm>

#include "clans/service/core/ClansFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "libs/collections/FindFirstWith.h"
#include "persistence/save/SaveFeature.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

const FeatureBuilder eventsBuilder(FeatureDependencyType::Events, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<EventsFeature, EventsFeatureConfig>(config, "events");
});

bool Contains(const std::vector<std::int64_t>& ends, std::int64_t end) {
  return std::ranges::count(ends, end) > 0;
}

void AddOnce(std::vector<std::int64_t>& ends, std::int64_t end) {
  if (!Contains(ends, end)) ends.push_back(end);
}

// Skips null and handlers already in the list. The list holds plain pointers and owns nothing, so
// a handler must be unregistered before it is destroyed.
template <class Handler>
void Register(std::vector<Handler*>& handlers, Handler* handler) {
  if (handler && std::ranges::count(handlers, handler) == 0) handlers.push_back(handler);
}

// The first handler registered for a type wins; a second one for the same type is used only after
// the first is unregistered.
template <class Handler>
Handler* FindHandler(const std::vector<Handler*>& handlers, std::int32_t eventType) {
  const auto found = std::ranges::find(handlers, eventType, &Handler::EventTypeId);
  return found == handlers.end() ? nullptr : *found;
}

}  // namespace

EventsFeature::EventsFeature(const EventsFeatureConfig& config)
    : Feature(FeatureDependencyType::Events, "Events Feature"), config(config) {}

// InitProcess takes the player's defaults and the clans' server connection from other features, so
// CoreDefaults and Clans have to be in this list.
std::vector<FeatureDependencyType> EventsFeature::DependencyMask() const {
  return {FeatureDependencyType::Chronometer, FeatureDependencyType::CoreDefaults,
          FeatureDependencyType::GameServer, FeatureDependencyType::Clans};
}

Engine::Task<> EventsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  features = &featureStorage;
  defaults = &featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  if (config.useNetworkMock) {
    networkModule = std::make_unique<EventsNetworkModuleMock>();
  } else {
    networkModule = std::make_unique<EventsNetworkModule>(
        featureStorage.GetFeature<Clans::ClansFeature>().Core().Connection());
  }
  co_return;
}

IGameAdapter& EventsFeature::Game() const {
  return *defaults->GameAdapter();
}

std::string EventsFeature::PlayerId() const {
  return defaults->PlayerId();
}

// Wraps a failure callback so that the failure is logged before the caller hears of it. Without
// onFail, as in SubmitReward, the log is all that happens.
FailBlock EventsFeature::LogFailure(const std::string& what, FailBlock onFail) const {
  return [this, what, onFail = std::move(onFail)](std::int64_t code, const std::string& message) {
    Logger::Log(LogTag(), fmt::format("{} Events Fails: {}; {}", what, code, message));
    DelegateUtils::SafeInvoke(onFail, code, message);
  };
}

void EventsFeature::GetMainInfo(Block<> onSuccess, FailBlock onFail) {
  const auto keep = [this, onSuccess = std::move(onSuccess)](EventsData loaded) {
    // The new calendar is stored first, so that handlers and onSuccess already see it. After a
    // failure the old one stays.
    data = std::move(loaded);
    TellOfTakenRewards();
    DelegateUtils::SafeInvoke(onSuccess);
  };
  networkModule->GetEventsInfo(PlayerId(), Game().PlayerKey(), Engine::Bound(*this, keep),
                               Engine::Bound(*this, LogFailure("GetMainInfo", std::move(onFail))));
}

void EventsFeature::TellOfTakenRewards() const {
  for (const EventsItemData& item : data->historyEvents) {
    auto* handler = FindHandler(rewardHandlers, item.eventType);
    if (handler && !item.canTakeReward) handler->OnRewardTaken(item);
  }
}

// An event is new while its end date isn't among the viewed ones. With 500 viewed, events that end
// at 500, 500 and 700 count as 1.
std::int32_t EventsFeature::CountNew(const std::vector<EventsItemData>& events) const {
  return static_cast<std::int32_t>(std::ranges::count_if(
      events, [this](const EventsItemData& item) { return !Contains(state.viewedEvents, item.endDate); }));
}

std::int32_t EventsFeature::GetCurrentEventCounter() {
  const std::int32_t count = data ? CountNew(data->currentEvents) : 0;
  // Asking for the count also tidies the saved list. This can't change the count, because only
  // dates outside the calendar are removed.
  ClearViewedEvents();
  return count;
}

std::int32_t EventsFeature::GetFutureEventCounter() {
  const std::int32_t count = data ? CountNew(data->futureEvents) : 0;
  ClearViewedEvents();
  return count;
}

std::int32_t EventsFeature::GetHistoryEventCounter() {
  if (!data) return 0;
  const auto count = std::ranges::count_if(data->historyEvents, [this](const EventsItemData& item) {
    // Here viewing plays no part: a reward counts until it is taken. The local mark matters
    // because the loaded data may still say canTakeReward after TakeReward.
    return item.canTakeReward && !IsContainsInRewardsTaken(item.endDate);
  });
  ClearViewedEvents();
  return static_cast<std::int32_t>(count);
}

void EventsFeature::SetEventViewed(const EventsItemData& item) {
  AddOnce(state.viewedEvents, item.endDate);
}

void EventsFeature::SetRewardTaken(const EventsItemData& item) {
  AddOnce(state.eventsWithTakenRewards, item.endDate);
}

bool EventsFeature::IsContainsInRewardsTaken(std::int64_t endDate) const {
  return Contains(state.eventsWithTakenRewards, endDate);
}

void EventsFeature::ClearViewedEvents() {
  // Without a calendar every date would look outdated, and all viewed events would become new
  // again.
  if (!data) return;
  // A date stays while at least one of the three lists has it, so an event that moves from future
  // to current remains viewed. Dates of taken rewards aren't removed, as TakeReward relies on
  // them.
  std::erase_if(state.viewedEvents, [this](std::int64_t end) {
    const auto isIn = [end](const auto& events) {
      return FindFirstWith(events, &EventsItemData::endDate, end);
    };
    return !isIn(data->currentEvents) && !isIn(data->futureEvents) && !isIn(data->historyEvents);
  });
}

void EventsFeature::RegisterRouteHandler(IEventRouteHandler* handler) {
  Register(routeHandlers, handler);
}
void EventsFeature::UnregisterRouteHandler(IEventRouteHandler* handler) {
  std::erase(routeHandlers, handler);
}
void EventsFeature::RegisterRewardHandler(IEventRewardHandler* handler) {
  Register(rewardHandlers, handler);
}
void EventsFeature::UnregisterRewardHandler(IEventRewardHandler* handler) {
  std::erase(rewardHandlers, handler);
}

bool EventsFeature::OpenEvent(const EventsItemData& item) {
  auto* handler = FindHandler(routeHandlers, item.eventType);
  // A handler that can't open its event now is treated like no handler at all, and the game's
  // answer becomes the result.
  if (!handler || !handler->IsRouteAvailable()) return Game().ShowEventScreen(item.eventType);
  handler->OpenEvent(item);
  return true;
}

// Marks the reward as taken first: if the payment goes wrong, the reward isn't offered again.
void EventsFeature::TakeReward(const EventsItemData& item, Block<> onSuccess) {
  // A repeated call still reports success, so the caller can go on, but nothing is paid a second
  // time.
  if (IsContainsInRewardsTaken(item.endDate)) return DelegateUtils::SafeInvoke(onSuccess);
  SetRewardTaken(item);
  if (auto* handler = FindHandler(rewardHandlers, item.eventType)) {
    handler->TakeEventReward(item, std::move(onSuccess));
  } else {
    Game().TakeEventReward(item.eventType, item.place, item.additionalData, std::move(onSuccess));
  }
}

// Nothing is paid or marked here. onFail is copied, not moved, because it serves two cases: the
// server refuses, or the question itself fails.
void EventsFeature::TakeRewardAndSubmitResult(std::int32_t eventId, Block<Block<>> onSuccess,
                                              FailBlock onFail) {
  const auto allow = [this, eventId, onSuccess = std::move(onSuccess), onFail](bool canTake) {
    if (!canTake) {
      // A refusal calls onFail without a code or message of its own and, unlike a failed request,
      // isn't logged here.
      DelegateUtils::SafeInvoke(onFail);
      return GetMainInfo({}, {});  // the calendar was old
    }
    Logger::Log(LogTag(), "Trying to submit reward collection");
    // The event's id travels inside the callback, so the caller can call it later without any
    // data.
    DelegateUtils::SafeInvoke(onSuccess, Engine::Bound(*this, [this, eventId] { SubmitReward(eventId); }));
  };
  networkModule->CheckEventsReward(eventId, PlayerId(), Engine::Bound(*this, allow),
                                   Engine::Bound(*this, LogFailure("CheckEventsReward", onFail)));
}

// Saves first: a game that ends unsaved offers the reward again, and the server must still allow that.
void EventsFeature::SubmitReward(std::int32_t eventId) {
  // A negative answer is only logged; the submission isn't repeated.
  const auto log = [this](bool successful) {
    Logger::Log(LogTag(), fmt::format("Reward collection submitted: {}", successful ? "True" : "False"));
  };
  const Block<> submit = Engine::Bound(*this, [this, eventId, log] {
    networkModule->SubmitEventsReward(eventId, PlayerId(), Engine::Bound(*this, log),
                                      Engine::Bound(*this, LogFailure("SubmitEventsReward")));
  });
  auto* saves = Save::SaveFeatureExtensions::Save(*features);
  // Without a save feature there is nothing to wait for, so the server is told at once.
  if (!saves) return submit();
  // Has to come before Save(): if saving finished at once, a callback added later could miss it.
  saves->WhenSaved(submit);
  saves->Save();
}

}  // namespace Quenvale::GameCore::Features::Events
