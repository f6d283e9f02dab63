#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "server/Request.h"

// What is held for the clans, and when. It stands in "events.json" in the server's folder; without that file
// there is nothing.
namespace Quenvale::HomeServer {

enum class EventKind : std::int32_t {
  Calendar,    // without a contest on this server: the file says what everybody gets
  ClanBattle,  // clans gain scores against each other; the calendar doesn't know it
  Versus,      // clans fight for a map
};
ENGINE_NAMES(EventKind, Calendar, ClanBattle, Versus)

// An event that comes again and again.
struct EventRule {
  EventKind kind = EventKind::Calendar;
  std::int32_t eventType = 0;   // by which the calendar's players know it
  std::int64_t firstStart = 0;  // seconds after the server's first start, or before it
  std::int64_t period = 0;      // seconds from one start to the next
  std::int64_t duration = 0;    // seconds
  std::int32_t place = 0;       // of everybody, and what the game gives for it: without a contest
  Engine::Json reward;
  Engine::Json details;  // what a contest needs besides

  void Describe(Engine::Fields& field);
};

// One time that it is held, in Unix seconds. They count from 1.
struct HeldEvent {
  std::int64_t number = 0;
  std::int64_t start = 0;
  std::int64_t end = 0;

  bool IsRunning(std::int64_t time) const { return start <= time && time < end; }
  bool HasEnded(std::int64_t time) const { return number > 0 && end <= time; }
};

// None if the file is wrong, which the log tells. Of the calendar's events only one ever runs at a time.
std::vector<EventRule> EventRules(const Request& request);
// The rule of that kind; null if there is none.
const EventRule* FindRule(const std::vector<EventRule>& rules, EventKind kind);

std::int64_t BeginningOfEvents(const Request& request);  // when the server first started, as far as events go
HeldEvent EventOf(const Request& request, const EventRule& rule, std::int64_t number);
// The last one that has begun, or number 0 if none has; and the one after it.
HeldEvent LastStarted(const Request& request, const EventRule& rule);
HeldEvent NextOf(const Request& request, const EventRule& rule);

}  // namespace Quenvale::HomeServer
