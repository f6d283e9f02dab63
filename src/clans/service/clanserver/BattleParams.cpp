/*
 * Reads the battle settings from the "events" part of the clans' parameters and looks up a game's
 * extra values by key. Numbers are looked up as texts first and parsed afterwards.
 */
#include "clans/service/clanserver/BattleParams.h"

#include "backend/ParameterReader.h"
#include "text/Numbers.h"

namespace Quenvale::Clans {
namespace {

// Gives the reader a record whose only member is "events", so the other parts of the file don't
// matter here.
struct EventsPart {
  EventsParams events;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, events); }
};
const GameCore::ParameterReader eventsReader("clans_defaults.json",
                                             GameCore::ParameterReader::Into<EventsPart>);

}  // namespace

void BattleParams::Describe(Engine::Fields& field) {
  field("time_to_alert", timeToAlert, Engine::AtLeast(0));
  field("pers_prizes_count", numberOfPersonalPrizes, Engine::AtLeast(0));
  field("additional_info", additionalInfo);
}

std::string BattleParams::GetAdditionalString(const std::string& key, const std::string& defaultValue) const {
  return additionalInfo[key].ToString(defaultValue);
}

// The default also applies when there is a text that doesn't parse as a number.
double BattleParams::GetAdditionalFloat(const std::string& key, double defaultValue) const {
  return Engine::ParseDouble(GetAdditionalString(key, "")).value_or(defaultValue);
}

}  // namespace Quenvale::Clans
