#include "shelf/clanevents/EventsCore.h"

namespace Quenvale::Clans {
namespace {

const ClanModuleBuilder eventsBuilder(ClanModuleKind::Events,
                                      [](ClanCore& core) { return std::make_unique<EventsCore>(core); });

}  // namespace

EventsCore::EventsCore(ClanCore& core) : core(core), battleEvent(core), versusEvent(core) {
  for (ClanEvent* event : {static_cast<ClanEvent*>(&battleEvent), static_cast<ClanEvent*>(&versusEvent)}) {
    event->OnEventStateChanged.Add(*this, &EventsCore::EventStateChanged);
    event->OnInvalidate.Add(*this, [&core](ClanEvent&) { core.CheckCounters(); });
  }
  core.State().OnClanChanged.Add(*this, [this](const auto& clan) {
    if (!clan) OnClanLeaved();
  });
}

void EventsCore::OnMainInfo(const PlayerMainInfo& info) {
  const std::shared_ptr<ClanUser>& user = core.State().User();
  battleEvent.UpdateBattleData(user ? user->BattleId : -1, info.nextBattleTime, info.haveBattle);
}

ClanEvent* EventsCore::GetEventWithCard() {
  const ClanEventsSettings& settings = EventSettings();
  const bool isShown =
      CheckEventController(&battleEvent, settings.battleEventEnabled, settings.battleEventCard);
  return isShown ? &battleEvent : nullptr;
}

Engine::Template EventsCore::GetCardTemplateForEvent(const ClanEvent* event) const {
  if (!event) return {};
  switch (event->EventType()) {
    case EventType::Battle:
      return EventSettings().battleEventCard;
    case EventType::Versus:
      return EventSettings().versusEventCard;
    case EventType::Undefined:
      break;
  }
  return {};
}

Engine::Json EventsCore::ToJson() {
  return Engine::Json::Object({{"bttlEvnt", battleEvent.ToJson()}, {"vrssEvnt", versusEvent.ToJson()}});
}

void EventsCore::FromJson(const Engine::Json& node) {
  battleEvent.FromJson(node["bttlEvnt"]);
  versusEvent.FromJson(node["vrssEvnt"]);
}

void EventsCore::EventStateChanged(ClanEvent& event) {
  if (!IsEventSupported(event.EventType())) return;
  OnEventStateChanged.Raise(event.EventType());
  if (event.EventInProccess()) event.CheckEventStatus();
}

}  // namespace Quenvale::Clans
