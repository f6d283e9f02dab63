#include "server/clans/events/EventRules.h"

#include <algorithm>

#include "server/Module.h"

namespace Quenvale::HomeServer {
namespace {

// event_clock: when somebody first asked this server for its events. All rules count from there.
const Module eventClock("/clans", "CREATE TABLE IF NOT EXISTS event_clock (began INTEGER NOT NULL);", {});

struct EventFile {
  std::vector<EventRule> events;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, events); }
};

std::int64_t BeginningOfEvents(const Request& request) {
  const auto find = [&] { return request.database.Row("SELECT began FROM event_clock")["began"]; };
  if (find().IsMissing()) request.database.Row("INSERT INTO event_clock VALUES (?)", {request.time});
  return find().ToInt64();
}

HeldEvent EventOf(const Request& request, const EventRule& rule, std::int64_t number) {
  const std::int64_t start = BeginningOfEvents(request) + rule.firstStart + (number - 1) * rule.period;
  return {.number = number, .start = start, .end = start + rule.duration};
}

}  // namespace

void EventRule::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, kind, eventType, firstStart);
  field("period", period, Engine::AtLeast(1));
  field("duration", duration, Engine::AtLeast(1));
  ENGINE_FIELDS(field, details);
}

std::vector<EventRule> EventRules(const Request& request) {
  const Engine::Json written = request.Asset("events.json");
  EventFile file;
  if (written.Count() > 0) Engine::ReadStrictly(written, file, "events.json");
  return file.events;
}

const EventRule* FindRule(const std::vector<EventRule>& rules, EventKind kind) {
  const auto found = std::ranges::find(rules, kind, &EventRule::kind);
  return found == rules.end() ? nullptr : &*found;
}

HeldEvent LastStarted(const Request& request, const EventRule& rule) {
  const std::int64_t passed = request.time - EventOf(request, rule, 1).start;
  return passed < 0 ? HeldEvent() : EventOf(request, rule, passed / rule.period + 1);
}

HeldEvent NextOf(const Request& request, const EventRule& rule) {
  return EventOf(request, rule, LastStarted(request, rule).number + 1);
}

}  // namespace Quenvale::HomeServer
