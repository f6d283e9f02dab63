#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "clans/service/clanserver/Clan.h"
#include "clans/service/player/ServerPlayer.h"
#include "data/Fields.h"

// The versus event: clans fight for the points of a map, and get stars for won battles.
namespace Quenvale::Clans {

enum class EventRewardStatus : std::int32_t {
  RewardAvailable = 0,
  RewardTaken = 1,
  RewardNotAvailable = 2,
};

// The player's energy: battles take it, and it comes back by itself.
struct VersusEventEnergyData {
  std::int32_t CurrentEnergy = 0;
  std::int32_t MaxEnergy = 0;
  std::int64_t EnergyRegenDate = 0;  // when the next point comes, in Unix seconds; negative with full energy
  std::int32_t BuysLeft = -1;        // -1 if unknown
  std::int64_t FullRegenTime = 0;    // when all energy is back; negative with full energy

  // Adds ten seconds, so that the energy is surely there when the game asks for it. Negative values stay.
  static std::int64_t ConvertTimeStamp(std::int64_t time) { return time < 0 ? time : time + 10; }

  void Describe(Engine::Fields& field);
};

// How the clans stand. Points of the map are counted from 0.
struct VersusEventPointsData {
  std::map<std::string, std::vector<std::int32_t>> ClansPoints;  // the stars of each clan on each point
  std::map<std::string, std::int32_t> ClansTotalPoints;
  std::map<std::string, std::int32_t> ClansPlaces;
  std::vector<std::int32_t> EndPointList;  // the points that the player's clan holds
  std::vector<std::int32_t> PointBonus;    // the extra stars for holding each point

  void Describe(Engine::Fields& field);
};

struct VersusEventData {
  std::optional<Clans::VersusEventPointsData> VersusEventPointsData;         // totals without PointBonus
  std::optional<Clans::VersusEventPointsData> VersusEventPointsResultsData;  // totals with PointBonus
  std::optional<Clans::VersusEventEnergyData> VersusEventEnergyData;
  std::map<std::string, std::vector<std::int32_t>> UserPoints;  // the stars of each clan member on each point
  std::map<std::string, std::int32_t> UserTotalPoints;
  std::map<std::string, std::int64_t> BossDamage;  // of each clan
  std::vector<std::int32_t> PointsScore;           // the stars for a battle won on each point
  EventRewardStatus RewardStatus = EventRewardStatus::RewardAvailable;
  bool BattleFinished = false;     // the results are final
  std::int64_t EndTime = 0;        // in Unix seconds; -1 if there was no event yet
  std::int32_t MinStarsCount = 0;  // that a player needs for a reward
  std::int32_t CurrentBossId = 0;

  // The game loads these participants separately.
  std::vector<GameServer::ServerPlayer> PlayerList;
  Clans::ClanList ClanList;
  std::map<std::string, std::int32_t> ClanColorIds;  // by the clan's id; 1 for the player's own clan

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
