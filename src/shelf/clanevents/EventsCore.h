#pragma once

#include <string>

#include "clans/service/core/ClanCore.h"
#include "clans/service/core/ClanEventsSettings.h"
#include "shelf/clanevents/BattleEvent.h"
#include "shelf/versus/VersusEvent.h"

namespace Quenvale::Clans {

// The events of the clans. OnEventStateChanged and the card are only for the battle.
class EventsCore final : public ClanModule {
 public:
  explicit EventsCore(ClanCore& core);

  Clans::BattleEvent& BattleEvent() { return battleEvent; }
  Clans::VersusEvent& VersusEvent() { return versusEvent; }
  IVersusEvent& VersusEventStandalone() { return versusEvent; }  // the part that the game uses
  const ClanEventsSettings& EventSettings() const { return core.Configuration().clanEvents; }
  bool IsEventSupported(EventType type) const {
    return type == EventType::Battle && EventSettings().battleEventEnabled;
  }

  Engine::Event<EventType> OnEventStateChanged;
  ClanEvent* GetEventWithCard();  // the event whose card the landing page shows, or null
  // Whether an event has something to show, and a template to show it with.
  static bool CheckEventController(const ClanEvent* event, bool enabled, const Engine::Template& controller) {
    return enabled && event && event->EventInProccess() && controller;
  }
  Engine::Template GetCardTemplateForEvent(const ClanEvent* event) const;

  std::string SaveKey() const override { return "evntsCr"; }
  void OnGameConnected() override { versusEvent.OnGameConnected(); }
  void OnMainInfo(const PlayerMainInfo& info) override;
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

  Engine::Lifetime lifetime;

 private:
  void EventStateChanged(ClanEvent& event);
  void OnClanLeaved() { battleEvent.UpdateBattleData(-1, -1, false); }

  ClanCore& core;
  Clans::BattleEvent battleEvent;
  Clans::VersusEvent versusEvent;
};

}  // namespace Quenvale::Clans
