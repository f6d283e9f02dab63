#include "shelf/versus/VersusEventState.h"

#include "text/Numbers.h"

namespace Quenvale::Clans {
namespace {

// A record that the document keeps as a text. If the text is missing or empty, the record stays as it is.
template <class Record>
void AsText(Engine::Fields& field, std::string_view name, Record& record) {
  std::string text = field.IsReading() ? "" : Engine::ToJson(record).Text();
  field(name, text);
  if (field.IsReading()) Engine::ReadTolerantly(Engine::Json::TryParse(text), record);
}

}  // namespace

void VersusEventEnergyState::FromEnergyData(const VersusEventEnergyData& energyData) {
  CurrentEnergy = energyData.CurrentEnergy;
  MaxEnergy = energyData.MaxEnergy;
  EnergyRegenDate = energyData.EnergyRegenDate;
  BuysLeft = energyData.BuysLeft;
  FullRegenTime = energyData.FullRegenTime;
}

void VersusEventEnergyState::Describe(Engine::Fields& field) {
  field("current_energy", CurrentEnergy);
  field("max_energy", MaxEnergy);
  field("energy_regen_date", EnergyRegenDate);
  field("buys_left", BuysLeft);
  field("full_regen_time", FullRegenTime);
}

void VersusEventInfo::Describe(Engine::Fields& field) {
  field("end_data", EndDate);
  std::map<std::string, std::int64_t> timers;
  for (const auto& [point, time] : BattleDelayTimerList) timers[std::to_string(point)] = time;
  field("battle_delay_timer_list", timers);
  BattleDelayTimerList.clear();
  for (const auto& [point, time] : timers) {
    if (const auto id = Engine::ParseInt(point)) BattleDelayTimerList[*id] = time;
  }
}

void VersusEventRefill::Describe(Engine::Fields& field) {
  field("end_data", EndDate);
  field("buys_left", BuysLeft);
  Owed.Describe(field);
}

void VersusEventState::Describe(Engine::Fields& field) {
  AsText(field, "versus_event_info", VersusEventInfo);
  AsText(field, "versus_event_energy_data", EnergyState);
  field("versus_event_showed", VersusEventShowed);
  if (field.IsReading() || Refill.Owed.IsOwed()) field("unpaid_refill", Refill);
}

}  // namespace Quenvale::Clans
