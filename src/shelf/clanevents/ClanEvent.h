#pragma once

#include <cstdint>

#include "events/Event.h"

namespace Quenvale::Clans {

enum class EventType : std::int32_t { Undefined = 0, Battle = 1, Versus = 2 };

// A contest between clans, from this player's point of view.
class ClanEvent {
 public:
  virtual ~ClanEvent() = default;

  virtual Clans::EventType EventType() const = 0;
  virtual bool EventInProccess() const = 0;
  virtual void StopEvent();
  virtual void ExecuteEvent() = 0;  // called for the battle only, once it is in process

  Engine::Event<ClanEvent&> OnEventStateChanged;
  Engine::Event<ClanEvent&> OnInvalidate;  // EventsCore loads PlayerMainInfo again
  bool IsExecuted = false;

  void InvokeEventStateChanged() { OnEventStateChanged.Raise(*this); }
  void CheckEventStatus();
  void Invalidate() { OnInvalidate.Raise(*this); }

  Engine::Lifetime lifetime;
};

}  // namespace Quenvale::Clans
