#include "clans/service/clanserver/VersusEventData.h"

namespace Quenvale::Clans {

void VersusEventEnergyData::Describe(Engine::Fields& field) {
  field("energy", CurrentEnergy);
  field("max_energy", MaxEnergy);
  field("regen", EnergyRegenDate);
  field("buys_left", BuysLeft);
  field("full_regen_time", FullRegenTime);
  if (!field.IsReading()) return;
  EnergyRegenDate = ConvertTimeStamp(EnergyRegenDate);
  FullRegenTime = ConvertTimeStamp(FullRegenTime);
}

void VersusEventPointsData::Describe(Engine::Fields& field) {
  field("clans_points", ClansPoints);
  field("clans_total", ClansTotalPoints);
  field("places", ClansPlaces);
  field("player_clan_points", EndPointList);
  field("point_bonus", PointBonus);
}

void VersusEventData::Describe(Engine::Fields& field) {
  field("points", VersusEventPointsData);
  field("results", VersusEventPointsResultsData);
  field("energy", VersusEventEnergyData);
  field("players_points", UserPoints);
  field("players_points_total", UserTotalPoints);
  field("boss_damage", BossDamage);
  field("points_score", PointsScore);
  field("reward_available", RewardStatus);
  std::int32_t battleFinished = BattleFinished ? 1 : 0;
  field("battle_finished", battleFinished);
  BattleFinished = battleFinished != 0;
  field("end_time", EndTime);
  field("min_stars", MinStarsCount);
  field("boss_id", CurrentBossId);
}

}  // namespace Quenvale::Clans
