/*
 * Carries the calendar's three questions to the server, or answers them from fixed samples. The
 * real module turns each call into a command on the clans' connection and reports the outcome
 * through the callbacks. The mock needs no connection and doesn't use its failure callbacks, so
 * failures can't be tried out with it.
 */
#include "shelf/events/EventsNetworkModule.h"

#include "application/Application.h"
#include "clans/service/clanserver/EventCommands.h"
#include "clans/service/core/ServerConnection.h"
#include "core/results/DelegateUtils.h"
#include "frame/Clock.h"

namespace Quenvale::GameCore::Features::Events {

namespace EventCommands = Clans::Commands;

// The second argument, which EventsFeature fills with the player's key, isn't sent: the command
// takes only the player's id.
void EventsNetworkModule::GetEventsInfo(const std::string& playerId, const std::string&,
                                        Block<EventsData> onSuccess, FailBlock onFail) {
  Report(connection.Ask(EventCommands::GetEventsInfo{playerId}), std::move(onSuccess), std::move(onFail));
}

void EventsNetworkModule::CheckEventsReward(std::int32_t eventId, const std::string& playerId,
                                            Block<bool> onSuccess, FailBlock onFail) {
  // The server says whether the player already has the reward, while callers ask whether he can
  // take it. So the answer is turned round: true from the server becomes false for onSuccess.
  const auto tell = [onSuccess = std::move(onSuccess)](bool hasIt) {
    DelegateUtils::SafeInvoke(onSuccess, !hasIt);
  };
  Report(connection.Ask(EventCommands::CheckEventsReward{{eventId, playerId}}), tell, std::move(onFail));
}

void EventsNetworkModule::SubmitEventsReward(std::int32_t eventId, const std::string& playerId,
                                             Block<bool> onSuccess, FailBlock onFail) {
  Report(connection.Ask(EventCommands::SubmitEventsReward{{eventId, playerId}}), std::move(onSuccess),
         std::move(onFail));
}

void EventsNetworkModuleMock::GetEventsInfo(const std::string&, const std::string&,
                                            Block<EventsData> onSuccess, FailBlock) {
  // The sample dates are offsets in seconds from now, so the lists fit their names whenever the
  // mock is asked. With now = 1000000 the current event runs from 996400 to 1003600, an hour each
  // way.
  const auto now = static_cast<std::int64_t>(Engine::The<Engine::Clock>().UnixTime());
  const auto make = [now](std::int32_t type, std::int32_t id, bool canTakeReward, std::int64_t start,
                          std::int64_t end) {
    return EventsItemData{.eventType = type,
                          .eventId = id,
                          .canTakeReward = canTakeReward,
                          .place = 1,
                          .startDate = now + start,
                          .endDate = now + end};
  };
  DelegateUtils::SafeInvoke(
      onSuccess, {.historyEvents = {make(0, 0, false, -172800, -86400), make(0, 1, true, -172800, -86400),
                                    make(1, 2, true, -172800, -1800)},
                  .futureEvents = {make(1, 3, false, 86400, 172800), make(1, 4, true, 90000, 176400),
                                   make(1, 50, true, 93600, 180000), make(3, 60, true, 3600, 10800),
                                   make(3, 70, true, 7200, 18000)},
                  .currentEvents = {make(0, 3, true, -3600, 3600)}});
}

void EventsNetworkModuleMock::CheckEventsReward(std::int32_t, const std::string&, Block<bool> onSuccess,
                                                FailBlock) {
  // This is the answer after the turn that the real module makes: true means that the reward can
  // be taken.
  DelegateUtils::SafeInvoke(onSuccess, true);
}

void EventsNetworkModuleMock::SubmitEventsReward(std::int32_t, const std::string&, Block<bool> onSuccess,
                                                 FailBlock) {
  DelegateUtils::SafeInvoke(onSuccess, true);
}

}  // namespace Quenvale::GameCore::Features::Events
