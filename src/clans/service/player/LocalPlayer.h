#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/service/player/ServerPlayer.h"
#include "clans/service/player/WeeklyScores.h"
#include "data/Fields.h"

namespace Quenvale::GameServer {

// The account of a player at a social network, such as "fb".
struct SocialNetworkData {
  std::string Network;
  std::string Id;

  void Describe(Engine::Fields& field) {
    field("network", Network);
    field("soc_id", Id);
  }
};

// The player of this game, as he is saved and sent to the game server.
class LocalPlayer {
 public:
  std::string Id;          // empty until the game server has given one
  std::string PrivateKey;  // signs the player's commands; never logged
  std::string Nick;        // empty until the player registers
  std::string Country;
  std::string Icon;  // as JSON text
  std::string Token;
  double Score = 0;
  std::int64_t Spheres = 0;
  double HardCurrency = 0;  // as of the last update; not saved
  std::int64_t League = 0;
  std::int32_t LeaguePlace = 0;
  std::int64_t RegisterDate = 0;  // Unix seconds
  std::string SubscriptionId;     // empty without a subscription; not saved
  std::string ClanJoinToken;
  GameCore::ActiveBadge ActiveBadge;
  std::vector<GameCore::PlayerBadge> UnlockedBadges;
  std::vector<SocialNetworkData> Networks;

  double WeeklyScore() const { return week.ScoreGain(); }
  std::int64_t WeeklySpheres() const { return week.SpheresGain(); }
  void UpdateWeeklyScore(std::int64_t currentTimestamp) { week.Update(currentTimestamp, {Score, Spheres}); }
  void ResetWeeklyScore(std::int64_t timestamp) { week.Reset(timestamp, {Score, Spheres}); }
  void ResetSpheres();

  PlayerGameData GameData() const;

  // For the save.
  void Describe(Engine::Fields& field);

 private:
  WeeklyScores week;
};

}  // namespace Quenvale::GameServer
